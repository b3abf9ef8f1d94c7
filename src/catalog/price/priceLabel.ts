import { entryOf } from '../../navigation/entry';
import type { ProductPrice } from './productPrice';

/** Of a price that a coupon has lowered. */
export const couponLabel = '쿠폰가';

export const rateLabel = (rate: number) => (rate > 0 ? `${rate}%` : '');

/** What stands before the price: why it is lower. Nothing when it is not. */
export function priceLabel(
  { couponApplied, discountRate }: Pick<ProductPrice, 'couponApplied' | 'discountRate'>,
  enteringComponent?: string,
) {
  const rate = rateLabel(discountRate);
  const { service, harvest } = entryOf(enteringComponent);
  if (service === 'TreasureHunt') return rate;
  if (harvest === 'usual') return '수확 할인 100%';
  return couponApplied ? couponLabel : rate;
}
