import { isRecord } from './isRecord';

/** Servers write `null` for what a record doesn't have. Whoever reads it knows members that are missing, and no others. */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (!isRecord(value)) return value;
  const result: Record<string, unknown> = {};
  // Thousands of orders may come at once, and by way of `Object.entries` that takes five times as long.
  for (const name in value) if (value[name] !== null) result[name] = withoutNulls(value[name]);
  return result as Value;
}
