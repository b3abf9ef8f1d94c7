/** Makes the weights more even. */
export function smoothWeights(weights: Record<string, number | undefined>): Record<string, number> {
  const evenShare = 1 / Object.keys(weights).length;
  return Object.fromEntries(
    Object.entries(weights).map(([id, weight = evenShare]) => [id, 0.5 * weight + 0.5 * evenShare]),
  );
}
