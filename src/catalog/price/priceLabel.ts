import { entryPointOf } from '../../navigation/entryPoint';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { percentSign } from '../../text/percent';

declare const priceLabelBrand: unique symbol;
/** All price labels must come from the function `priceLabel`. */
export type PriceLabel = string & { readonly [priceLabelBrand]: true };

export const discountRateText = (rate: number): string => `${rate}${percentSign}`;

export const couponPriceLabel = '쿠폰가';

interface Offer {
  couponApplied?: boolean;
  /** In whole percent, compared with an individual purchase. */
  discountRate?: number;
  /** The deal's own price label, such as "더블할인가". */
  dealLabel?: string;
}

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
