import {
  getCouponDiscount,
  minPriceAfterCoupon,
  minPriceForCoupon,
} from '../../catalog/price/productPrice';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { won } from '../../text/won';

/**
 * Returns the product's price with the seller's coupon. Returns `undefined` if the price is unknown or too low for the
 * coupon.
 */
export function getPriceWithCoupon({
  teamPurchasePrice = 0,
  couponInfo,
}: ItemCouponOffer): number | undefined {
  if (teamPurchasePrice < minPriceForCoupon) return undefined;
  const discount = getCouponDiscount(couponInfo, teamPurchasePrice);
  return discount > 0 ? Math.max(teamPurchasePrice - discount, minPriceAfterCoupon) : undefined;
}

/**
 * Returns the text for the coupon's minimum order price, or an empty string. A non-breaking space keeps the last
 * syllable from wrapping alone.
 */
export const minOrderText = ({ couponInfo: { minOrderPrice } }: ItemCouponOffer) =>
  minOrderPrice ? `${won(minOrderPrice)} 이상 구매\u00a0시` : '';

/** Returns the percentage of coupons that are claimed. Can exceed 100, for example if the total is unknown. */
export const getClaimedPercent = ({ couponInfo, downloadedCouponsNum = 0 }: ItemCouponOffer) =>
  Math.floor((downloadedCouponsNum * 100) / (couponInfo.totalIssuingCoupon || 1));
