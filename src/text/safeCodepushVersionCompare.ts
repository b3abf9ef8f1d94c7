const numbers = (version: unknown) =>
  (typeof version === 'string' && version.includes('.') ? version : '0.0.0')
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0);

/** Negative when the first version is the lower one, 0 when both are the same. What is no version is the lowest. */
export function safeCodepushVersionCompare(one: unknown, other: unknown): number {
  const [first, second] = [numbers(one), numbers(other)];
  for (const place of [0, 1, 2]) {
    const difference = (first[place] ?? 0) - (second[place] ?? 0);
    if (difference) return difference;
  }
  return 0;
}
