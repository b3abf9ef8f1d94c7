import { isRecord } from './isRecord';

/** Removes fields that are `null`, because types and callers expect them to be missing. */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (!isRecord(value)) return value;
  const result: Record<string, unknown> = {};
  // `for … in`, because `Object.entries` is much slower, and there may be thousands of orders.
  for (const name in value) if (value[name] !== null) result[name] = withoutNulls(value[name]);
  return result as Value;
}
