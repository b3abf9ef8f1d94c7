import type { OptionPrice, OptionsInfo } from '../../net/records/Order';

/**
 * The price record of a choice, given by the position of the chosen option in each group; nothing when that combination
 * is not sold. A server may leave combinations out or list them in another order, so the ids decide, not the positions.
 */
export function optionAt(
  { totalOptions, optionPrices }: Pick<OptionsInfo, 'totalOptions' | 'optionPrices'>,
  indices: Record<number, number | undefined>,
): OptionPrice | undefined {
  const positions = totalOptions.map((_, group) => indices[group] ?? -1);
  const chosen = positions.map((position, group) => totalOptions[group]?.[position]?._id);
  const prices = optionPrices.flat();
  const optionIds = new Set(totalOptions.flat().map(({ _id }) => String(_id)));
  const hasIds = prices.some(({ _id }) => _id?.split('_').every((id) => optionIds.has(id)));
  if (hasIds) return prices.find(({ _id }) => _id === chosen.join('_'));

  // A cart that a hosted page filled may have ids of its own.
  const [first = -1, second = -1] = positions;
  const row = optionPrices[first];
  return Array.isArray(row) ? row[second] : row;
}
