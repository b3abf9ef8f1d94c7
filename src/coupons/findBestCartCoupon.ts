import { bestCoupon, discountOf } from '../catalog/price/productPrice';
import type { SelectedCouponInfo } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { priceWithoutCoupon } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { acceptsCoupons, checkCoupon } from './couponRules';

/**
 * The coupon that made the price on the card and on the product's page, for the entry that it takes most off: a checkout
 * takes one.
 */
export function findBestCartCoupon(): SelectedCouponInfo | undefined {
  const cartCoupons = OrderStore.currentUserOrdersList.flatMap((entry, orderIndex) => {
    if (!acceptsCoupons(entry)) return [];
    const { itemId, sellerId = '' } = entry.itemInfo;
    const price = priceWithoutCoupon({ ...entry, quantity: 1 });
    const usable = UserStore.couponsInfo.filter(
      (coupon) => !checkCoupon(entry, coupon, []).disabled,
    );
    const coupon = bestCoupon(usable, { itemId, sellerId }, price);
    return coupon
      ? [
          {
            ...coupon,
            orderId: entry._id!,
            orderIndex,
            discountAmount: discountOf(coupon.couponInfo, price),
          },
        ]
      : [];
  });
  const [best] = cartCoupons.sort((a, b) => b.discountAmount - a.discountAmount);
  if (!best) return undefined;
  const { discountAmount, ...coupon } = best;
  return coupon;
}
