import { bestCoupon, discountOf } from '../catalog/price/productPrice';
import type { SelectedCouponInfo } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { priceWithoutCoupon } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { checkCoupon, takesCoupons } from './couponRules';

/**
 * The coupon that made the price on the card and on the product's page, for the entry that it takes most off: a checkout
 * takes one.
 */
export function findBestCartCoupon(): SelectedCouponInfo | undefined {
  const choices = OrderStore.currentUserOrdersList.flatMap((entry, orderIndex) => {
    if (!takesCoupons(entry)) return [];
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
            takenOff: discountOf(coupon.couponInfo, price),
          },
        ]
      : [];
  });
  const [best] = choices.sort((a, b) => b.takenOff - a.takenOff);
  if (!best) return undefined;
  const { takenOff, ...coupon } = best;
  return coupon;
}
