import { entryPointOf } from '../../navigation/entryPoint';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { percentSign } from '../../text/percent';

declare const priceLabelBrand: unique symbol;
/** Nothing but `priceLabel` makes one, so whoever changes what prices are called is led to all of them. */
export type PriceLabel = string & { readonly [priceLabelBrand]: true };

/** By how many percent a price is lower, as buyers read it. */
export const discountRateText = (rate: number): string => `${rate}${percentSign}`;

/** Of a price that a coupon has lowered. */
export const couponPriceLabel = '쿠폰가';

interface Offer {
  couponApplied?: boolean;
  /** Whole percent below the price of a single purchase; negative above it. */
  discountRate?: number;
  /** What a deal calls its price. */
  dealLabel?: string;
}

/** A treasure is one in every list: its price is called the same as in the hunt's own. */
export const getTreasureHuntEnteringComponent = ({
  characteristicItem,
}: Pick<LegacyItem, 'characteristicItem'>) =>
  characteristicItem?.isTreasureHuntItem ? 'TreasureHunt' : undefined;

/** What stands before the price: why it is lower. Nothing when it is not. */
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
