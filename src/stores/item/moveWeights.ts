/**
 * Moves preference towards one category: its weight grows by the share `rate`, the others shrink. A category that is
 * above the even share already grows more slowly.
 */
export function moveWeights(
  weights: Record<string, number>,
  chosen: string,
  rate: number,
): Record<string, number> {
  const even = 1 / Object.keys(weights).length;
  const step = Math.min(rate, (rate * even) / weights[chosen]);
  return Object.fromEntries(
    Object.entries(weights).map(([id, weight]) => [
      id,
      id === chosen ? weight + (1 - even) * step * (1 - weight) : weight * (1 - step),
    ]),
  );
}
