import type { OptionPrice, OptionsInfo, SelectedOption } from '../../net/records/Order';

type Prices = OptionsInfo['optionPrices'];

/** Products have more than a thousand combinations, and each button of an option asks for one. */
const priceCache = new WeakMap<Prices, Map<string, OptionPrice> | undefined>();

/** The price records by their ids, if these are made of the options' ones. */
function pricesById({
  totalOptions,
  optionPrices,
}: Pick<OptionsInfo, 'totalOptions' | 'optionPrices'>) {
  if (!priceCache.has(optionPrices)) {
    const prices = optionPrices.flat();
    const optionIds = new Set(totalOptions.flat().map(({ _id }) => String(_id)));
    const hasIds = prices.some(({ _id }) => _id?.split('_').every((id) => optionIds.has(id)));
    priceCache.set(
      optionPrices,
      hasIds ? new Map(prices.map((price) => [price._id, price])) : undefined,
    );
  }
  return priceCache.get(optionPrices);
}

/**
 * The price record of a choice, given by the position of the chosen option in each group; nothing when that combination
 * is not sold. A server may leave combinations out or list them in another order, so the ids decide, not the positions.
 */
export function findOptionPrice(
  optionsInfo: Pick<OptionsInfo, 'totalOptions' | 'optionPrices'>,
  indices: Record<number, number | undefined>,
): OptionPrice | undefined {
  const { totalOptions, optionPrices } = optionsInfo;
  const positions = totalOptions.map((_, group) => indices[group] ?? -1);
  const byId = pricesById(optionsInfo);
  if (byId)
    return byId.get(
      positions.map((position, group) => totalOptions[group]?.[position]?._id).join('_'),
    );

  // A cart that a hosted page filled may have ids of its own.
  const [first = -1, second = -1] = positions;
  const row = optionPrices[first];
  return Array.isArray(row) ? row[second] : row;
}

/**
 * How an option that was chosen before is sold now. In a list that was sent since, or by another service, it may have
 * another place.
 */
export const findCurrentOptionPrice = (
  { _id, ...optionIndices }: SelectedOption,
  optionsInfo: Pick<OptionsInfo, 'totalOptions' | 'optionPrices'>,
): OptionPrice | undefined =>
  (_id && optionsInfo.optionPrices.flat().find((price) => price._id === _id)) ||
  findOptionPrice(optionsInfo, optionIndices);
