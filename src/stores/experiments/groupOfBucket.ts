/**
 * A bucket lies between 0 and 100. The first bound above it names the group by its position: [5, 100] puts 5 % into
 * "a" and the rest into "b". Without such a bound it is the group after the last.
 */
export function groupOfBucket(bucket: number, abRatio: readonly number[]): string {
  // The bounds come from a server switch, which may hold null.
  const bounds = Array.isArray(abRatio) ? abRatio : [50];
  const position = bounds.findIndex((bound) => bucket < bound);
  return 'abcdefghij'[position < 0 ? bounds.length : position] ?? '';
}
