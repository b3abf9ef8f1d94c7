import { isRecord } from './isRecord';

/** Servers write `null` for what a record doesn't have. Whoever reads it knows members that are missing, and no others. */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (!isRecord(value)) return value;
  const kept: Record<string, unknown> = {};
  // Thousands of orders may come at once, and by way of `Object.entries` that takes five times as long.
  for (const name in value) if (value[name] !== null) kept[name] = withoutNulls(value[name]);
  return kept as Value;
}

/**
 * A list of records from outside. Nothing when it is no list; without the entries that are no records, or that lack one
 * of the members that nobody can do without. One `null` among the coupons would else leave the shop without prices.
 */
export const onlyRecords = <Entry extends object>(
  list: readonly Entry[] | null | undefined,
  ...needed: (keyof Entry)[]
): Entry[] | undefined =>
  Array.isArray(list)
    ? list
        .filter((entry: Entry) => isRecord(entry) && needed.every((name) => entry[name] != null))
        .map(withoutNulls)
    : undefined;

/** The same for a list of texts. */
export const onlyTexts = (list: readonly string[] | null | undefined): string[] | undefined =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'string') : undefined;
