import { entryPointOf } from '../../navigation/entryPoint';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { percentSign } from '../../text/percent';

declare const priceLabelBrand: unique symbol;
/** A branded string that only `priceLabel` creates, so that all price labels follow the same rules. */
export type PriceLabel = string & { readonly [priceLabelBrand]: true };

export const discountRateText = (rate: number): string => `${rate}${percentSign}`;

export const couponPriceLabel = '쿠폰가';

interface Offer {
  couponApplied?: boolean;
  /** In whole percent, compared with an individual purchase. Negative if the price is higher. */
  discountRate?: number;
  /** The deal's own price label, such as "더블할인가". */
  dealLabel?: string;
}

/**
 * Returns the `enteringComponent` to pass to `priceLabel`. For products of the treasure hunt, it limits the label to
 * the discount rate.
 */
export const getTreasureHuntEnteringComponent = ({
  characteristicItem,
}: Pick<LegacyItem, 'characteristicItem'>) =>
  characteristicItem?.isTreasureHuntItem ? 'TreasureHunt' : undefined;

/** Returns the text before the price, such as "쿠폰가" or the discount rate. */
export function priceLabel(
  { couponApplied = false, discountRate = 0, dealLabel }: Offer,
  enteringComponent?: string,
) {
  const rate = discountRate > 0 ? discountRateText(discountRate) : '';
  const { service, harvest } = entryPointOf(enteringComponent);
  const label = couponApplied ? couponPriceLabel : (dealLabel ?? rate);
  if (service === 'TreasureHunt') return rate as PriceLabel;
  return (harvest === 'usual' ? '수확 할인 100%' : label) as PriceLabel;
}
