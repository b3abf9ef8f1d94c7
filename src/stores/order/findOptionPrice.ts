import type { OptionPrice, OptionsInfo, SelectedOption } from '../../net/records/Order';

type Prices = OptionsInfo['optionPrices'];

/** Cached, because a product can have over a thousand combinations. */
const priceCache = new WeakMap<Prices, Map<string, OptionPrice> | undefined>();

/** Maps the id of each combination of options to its price. For example, "12_34" stands for the options 12 and 34. */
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

/** Returns `undefined` if the combination doesn't exist. */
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

  // Finds the price by position, because prices from a web page may have no option ids.
  const [first = -1, second = -1] = positions;
  const row = optionPrices[first];
  return Array.isArray(row) ? row[second] : row;
}

/** Tries the option's id first, because the position may have changed. */
export const findCurrentOptionPrice = (
  { _id, ...optionIndices }: SelectedOption,
  optionsInfo: Pick<OptionsInfo, 'totalOptions' | 'optionPrices'>,
): OptionPrice | undefined =>
  (_id && optionsInfo.optionPrices.flat().find((price) => price._id === _id)) ||
  findOptionPrice(optionsInfo, optionIndices);
