import { isRecord } from './isRecord';

/** Removes fields that are `null`, because types and callers expect missing fields instead. */
export function withoutNulls<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(withoutNulls) as Value;
  if (!isRecord(value)) return value;
  const result: Record<string, unknown> = {};
  // `Object.entries` would be slower for thousands of orders.
  for (const name in value) if (value[name] !== null) result[name] = withoutNulls(value[name]);
  return result as Value;
}
