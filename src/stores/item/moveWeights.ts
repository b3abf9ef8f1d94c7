/**
 * Moves preference towards one category: its weight grows by the share `rate`, the others shrink. A category that is
 * above the even share already grows more slowly. One without a weight moves nothing.
 */
export function moveWeights(
  weights: Record<string, number>,
  chosen: string,
  rate: number,
): Record<string, number> {
  const chosenWeight = weights[chosen];
  if (chosenWeight === undefined) return { ...weights };
  const even = 1 / Object.keys(weights).length;
  const step = Math.min(rate, (rate * even) / chosenWeight);
  return Object.fromEntries(
    Object.entries(weights).map(([id, weight]) => [
      id,
      id === chosen ? weight + (1 - even) * step * (1 - weight) : weight * (1 - step),
    ]),
  );
}
