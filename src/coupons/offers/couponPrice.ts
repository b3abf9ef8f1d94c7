import type { ItemCouponOffer } from '../../net/endpoints/deals';

const lowestPrice = 100;

/** What the product costs with the seller's coupon: never next to nothing. */
export function couponPrice({ teamPurchasePrice = 0, couponInfo }: ItemCouponOffer): number {
  const { discountType, value } = couponInfo;
  const price =
    discountType === 'amount' ? teamPurchasePrice - value : teamPurchasePrice * (1 - value);
  // Without the dust of floating-point numbers.
  return Math.max(lowestPrice, Math.round(Number(price.toFixed(6))));
}

/** How many percent of the coupons are claimed; more than all when they went too fast. */
export const claimedPercent = ({ couponInfo, downloadedCouponsNum = 0 }: ItemCouponOffer) =>
  Math.floor((downloadedCouponsNum * 100) / (couponInfo.totalIssuingCoupon || 1));
