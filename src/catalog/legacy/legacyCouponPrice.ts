import type { ThemeDeal } from '../../net/endpoints/deals';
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

/** Returns whether a coupon for this theme applies to the product. */
export const isInTheme = (
  themeDealInfos: readonly ThemeDeal[],
  itemId: string,
  largeCategory?: string,
): boolean =>
  themeDealInfos
    .find(({ themeDealLargeCategory }) => themeDealLargeCategory === largeCategory)
    ?.themeDealMediumCategories?.some(({ categoryItems }) => categoryItems?.includes(itemId)) ??
  false;

/** For event deals, the displayed price includes only general coupons and coupons of the event. */
function isApplicable(coupon: UserCoupon, { _id, sellerInfo, isEventDeal }: CouponItem): boolean {
  const { condition } = coupon;
  if (isCampaignCoupon(coupon)) return false;
  if (!condition) return true;
  const { type, themeDealLargeCategory } = condition;
  if (isEventDeal) return !type || type === 'TenKDeal';
  if (type === 'ThemeDeal') return isInTheme(ItemStore.themeDealInfos, _id, themeDealLargeCategory);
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
