import { couponPriceLabel } from '../../catalog/price/priceLabel';
import {
  getAvailableCouponsByProduct,
  minPriceAfterCoupon,
} from '../../catalog/price/productPrice';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { UserCoupon } from '../../net/records/UserCoupon';

/** The value of the smallest new-member coupon, in won. */
const couponValue = 2000;

/** Subtracts the new-member coupon if the user has it or is a guest. */
export function getPriceWithNewMemberCoupon(
  { _id, sellerInfo, minDealTeamPurchasePrice = 0 }: LegacyItem,
  { coupons, isGuest }: { coupons: readonly UserCoupon[]; isGuest: boolean },
) {
  const dealPrice = Math.trunc(minDealTeamPurchasePrice);
  const hasCoupon =
    isGuest ||
    getAvailableCouponsByProduct(coupons, {
      itemId: _id,
      sellerId: sellerInfo?.sellerId ?? '',
    }).some(
      ({ couponInfo: { discountType, value, minOrderPrice = 0 } }) =>
        discountType === 'amount' && value === couponValue && minOrderPrice <= dealPrice,
    );
  return hasCoupon && dealPrice
    ? {
        price: Math.max(minPriceAfterCoupon, dealPrice - couponValue),
        name: `신규회원 ${couponPriceLabel}`,
      }
    : { price: dealPrice, name: '특가' };
}
