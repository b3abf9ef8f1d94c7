import { isRecord } from '../../net/isRecord';

/**
 * Returns a copy of `known` with the values from `stored`. Fields that `stored` lacks stay unchanged, even in nested
 * objects.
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
