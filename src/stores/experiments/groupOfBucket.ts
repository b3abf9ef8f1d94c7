/**
 * Returns the group of a bucket between 0 and 100. The first bound above the bucket decides: with [5, 100], group "a"
 * gets 5 % and "b" the rest. If no bound is above it, the group is the one after the last bound.
 */
export function groupOfBucket(bucket: number, abRatio: readonly number[]): string {
  // The bounds may come from a backend toggle, and may be `null` there.
  const bounds = Array.isArray(abRatio) ? abRatio : [50];
  const position = bounds.findIndex((bound) => bucket < bound);
  return 'abcdefghij'[position < 0 ? bounds.length : position] ?? '';
}
