import { isRecord } from '../../net/isRecord';

/** If a field differs, the value from `stored` wins. */
export const mergeDeep = <Known>(known: Known, stored: unknown): Known =>
  (isRecord(known) && isRecord(stored)
    ? {
        ...known,
        ...Object.fromEntries(
          Object.entries(stored).map(([name, value]) => [name, mergeDeep(known[name], value)]),
        ),
      }
    : stored) as Known;
