const parseVersion = (version: unknown) =>
  (typeof version === 'string' && version.includes('.') ? version : '0.0.0')
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0);

/** Invalid versions count as the oldest. */
export function safeCodepushVersionCompare(a: unknown, b: unknown): number {
  const [partsA, partsB] = [parseVersion(a), parseVersion(b)];
  for (const index of [0, 1, 2]) {
    const difference = (partsA[index] ?? 0) - (partsB[index] ?? 0);
    if (difference) return difference;
  }
  return 0;
}
