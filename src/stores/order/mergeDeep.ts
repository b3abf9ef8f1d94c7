import { isRecord } from '../../net/isRecord';

/** Merges a response into known data, at any depth. Fields that the response lacks stay. */
export const mergeDeep = <Known>(known: Known, stored: unknown): Known =>
  (isRecord(known) && isRecord(stored)
    ? {
        ...known,
        ...Object.fromEntries(
          Object.entries(stored).map(([name, value]) => [name, mergeDeep(known[name], value)]),
        ),
      }
    : stored) as Known;
