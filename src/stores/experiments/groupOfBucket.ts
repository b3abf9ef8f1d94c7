/**
 * `abRatio` contains the upper limits of the groups in percent: with [5, 100], 5 % of the users are in group "a", the
 * others in "b".
 */
export function groupOfBucket(bucket: number, abRatio: readonly number[]): string {
  // `abRatio` may come from the backend and be `null`.
  const bounds = Array.isArray(abRatio) ? abRatio : [50];
  const position = bounds.findIndex((bound) => bucket < bound);
  return 'abcdefghij'[position < 0 ? bounds.length : position] ?? '';
}
