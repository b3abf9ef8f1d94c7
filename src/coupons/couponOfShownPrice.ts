import { bestCoupon, discountOf } from '../catalog/price/productPrice';
import type { SelectedCouponInfo } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { priceWithoutCoupon } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { checkCoupon, offeredFor, takesCoupons } from './couponRules';

/**
 * The coupon that made the price on the card and on the product's page, for the entry that it takes most off: a checkout
 * takes one. Nothing as long as the entries are not registered.
 */
export function couponOfShownPrice(): SelectedCouponInfo | undefined {
  const choices = OrderStore.currentUserOrdersList.flatMap((entry, orderIndex) => {
    if (!entry._id || !takesCoupons(entry)) return [];
    const { itemId, sellerId = '' } = entry.itemInfo;
    const price = priceWithoutCoupon({ ...entry, quantity: 1 });
    const usable = offeredFor(entry, UserStore.couponsInfo).filter(
      (coupon) => !checkCoupon(entry, coupon, []).disabled,
    );
    const coupon = bestCoupon(usable, { itemId, sellerId }, price);
    return coupon
      ? [
          {
            ...coupon,
            orderId: entry._id,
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
