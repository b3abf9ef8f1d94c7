import { isRecord } from '../../net/isRecord';

/** Keeps fields that `stored` lacks. */
export const mergeDeep = <Known>(known: Known, stored: unknown): Known =>
  (isRecord(known) && isRecord(stored)
    ? {
        ...known,
        ...Object.fromEntries(
          Object.entries(stored).map(([name, value]) => [name, mergeDeep(known[name], value)]),
        ),
      }
    : stored) as Known;
