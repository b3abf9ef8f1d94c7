import {
  getCouponDiscount,
  minPriceAfterCoupon,
  minPriceForCoupon,
} from '../../catalog/price/productPrice';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { won } from '../../text/won';

/** What the product costs with the seller's coupon. Nothing where one piece is too cheap for that, or its price unknown. */
export function getPriceWithCoupon({
  teamPurchasePrice = 0,
  couponInfo,
}: ItemCouponOffer): number | undefined {
  if (teamPurchasePrice < minPriceForCoupon) return undefined;
  const discount = getCouponDiscount(couponInfo, teamPurchasePrice);
  return discount > 0 ? Math.max(teamPurchasePrice - discount, minPriceAfterCoupon) : undefined;
}

/** From which amount on the coupon counts. The last syllable never stands alone on a line. */
export const minOrderText = ({ couponInfo: { minOrderPrice } }: ItemCouponOffer) =>
  minOrderPrice ? `${won(minOrderPrice)} 이상 구매\u00a0시` : '';

/** How many percent of the coupons are claimed; more than all when they went too fast. */
export const getClaimedPercent = ({ couponInfo, downloadedCouponsNum = 0 }: ItemCouponOffer) =>
  Math.floor((downloadedCouponsNum * 100) / (couponInfo.totalIssuingCoupon || 1));
