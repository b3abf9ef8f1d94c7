import type { LegacyItem } from '../../net/records/LegacyItem';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import {
  getCouponDiscount,
  isCampaignCoupon,
  isSellerCouponFor,
  minPriceAfterCoupon,
  minPriceForCoupon,
} from '../price/productPrice';

export type CouponItem = Pick<LegacyItem, '_id' | 'sellerInfo' | 'isEventDeal'>;

function isInTheme(itemId: string, largeCategory?: string): boolean {
  const theme = ItemStore.themeDealInfos.find(
    ({ themeDealLargeCategory }) => themeDealLargeCategory === largeCategory,
  );
  return (theme?.themeDealMediumCategories ?? []).some(({ categoryItems }) =>
    categoryItems?.includes(itemId),
  );
}

/** For event deals, the displayed price includes only general coupons and coupons of the event. */
function isApplicable(coupon: UserCoupon, { _id, sellerInfo, isEventDeal }: CouponItem): boolean {
  const { condition } = coupon;
  if (isCampaignCoupon(coupon)) return false;
  if (!condition) return true;
  const { type, themeDealLargeCategory } = condition;
  if (isEventDeal) return !type || type === 'TenKDeal';
  if (type === 'ThemeDeal') return isInTheme(_id, themeDealLargeCategory);
  return isSellerCouponFor(condition, { itemId: _id, sellerId: sellerInfo?.sellerId ?? '' });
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
