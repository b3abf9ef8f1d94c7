import {
  getCouponDiscount,
  minPriceAfterCoupon,
  minPriceForCoupon,
} from '../../catalog/price/productPrice';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { won } from '../../text/won';

/** Returns `undefined` if the price is unknown or too low for the coupon. */
export function getPriceWithCoupon({
  teamPurchasePrice = 0,
  couponInfo,
}: ItemCouponOffer): number | undefined {
  if (teamPurchasePrice < minPriceForCoupon) return undefined;
  const discount = getCouponDiscount(couponInfo, teamPurchasePrice);
  return discount > 0 ? Math.max(teamPurchasePrice - discount, minPriceAfterCoupon) : undefined;
}

/** The non-breaking space keeps `시` from wrapping alone. */
export const minOrderText = ({ couponInfo: { minOrderPrice } }: ItemCouponOffer) =>
  minOrderPrice ? `${won(minOrderPrice)} 이상 구매\u00a0시` : '';

export const getClaimedPercent = ({ couponInfo, downloadedCouponsNum = 0 }: ItemCouponOffer) =>
  Math.floor((downloadedCouponsNum * 100) / (couponInfo.totalIssuingCoupon || 1));
