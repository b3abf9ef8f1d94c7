import type { LegacyItem } from '../../net/records/LegacyItem';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { UserStore } from '../../stores/UserStore';
import {
  getCouponDiscount,
  isCampaignCoupon,
  isCouponForProduct,
  minPriceAfterCoupon,
  minPriceForCoupon,
} from '../price/productPrice';

export type CouponItem = Pick<LegacyItem, '_id' | 'sellerInfo' | 'isEventDeal'>;

/** For event deals, the displayed price includes only general coupons and coupons of the event. */
function isApplicable(coupon: UserCoupon, { _id, sellerInfo, isEventDeal }: CouponItem): boolean {
  if (isCampaignCoupon(coupon)) return false;
  const type = coupon.condition?.type;
  if (isEventDeal) return !type || type === 'TenKDeal';
  return isCouponForProduct(coupon, { itemId: _id, sellerId: sellerInfo?.sellerId ?? '' });
}

export function legacyCouponPrice(item: CouponItem, price: number): number | null {
  if (UserStore.isGuest || price < minPriceForCoupon) return null;
  let discount = 0;
  for (const coupon of UserStore.couponsInfo) {
    if (!isApplicable(coupon, item)) continue;
    const couponDiscount = getCouponDiscount(coupon.couponInfo, price);
    const isPercentage = coupon.couponInfo?.discountType === 'percentage';
    if (couponDiscount > (isPercentage ? 0 : discount)) discount = couponDiscount;
  }
  return discount > 0 ? Math.max(price - discount, minPriceAfterCoupon) : null;
}
