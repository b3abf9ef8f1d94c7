/** Raises the weight of one category and lowers the others. */
export function shiftWeightsToCategory(
  weights: Record<string, number>,
  categoryId: string,
  rate: number,
): Record<string, number> {
  const categoryWeight = weights[categoryId];
  if (categoryWeight === undefined) return { ...weights };
  const evenShare = 1 / Object.keys(weights).length;
  const step = Math.min(rate, (rate * evenShare) / categoryWeight);
  return Object.fromEntries(
    Object.entries(weights).map(([id, weight]) => [
      id,
      id === categoryId ? weight + (1 - evenShare) * step * (1 - weight) : weight * (1 - step),
    ]),
  );
}
