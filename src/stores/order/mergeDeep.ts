import { isRecord } from '../../net/isRecord';

/**
 * What is known, with what the backend says of it. An answer may tell less than the phone knows: the rest stays, at any
 * depth.
 */
export const mergeDeep = <Known>(known: Known, stored: unknown): Known =>
  (isRecord(known) && isRecord(stored)
    ? {
        ...known,
        ...Object.fromEntries(
          Object.entries(stored).map(([name, value]) => [name, mergeDeep(known[name], value)]),
        ),
      }
    : stored) as Known;
