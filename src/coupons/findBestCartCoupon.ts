import { bestCoupon, getCouponDiscount } from '../catalog/price/productPrice';
import type { SelectedCouponInfo } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { priceBeforeCouponOf } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { acceptsCoupons, checkCoupon } from './couponRules';

/**
 * Returns the cart's best coupon, because checkout accepts only one. Compares the discounts for one piece of each
 * product.
 */
export function findBestCartCoupon(): SelectedCouponInfo | undefined {
  const cartCoupons = OrderStore.currentUserOrdersList.flatMap((cartItem, orderIndex) => {
    if (!acceptsCoupons(cartItem)) return [];
    const { itemId, sellerId = '' } = cartItem.itemInfo;
    const price = priceBeforeCouponOf({ ...cartItem, quantity: 1 });
    const usable = UserStore.couponsInfo.filter(
      (coupon) => !checkCoupon(cartItem, coupon, []).disabled,
    );
    const coupon = bestCoupon(usable, { itemId, sellerId }, price);
    return coupon
      ? [
          {
            ...coupon,
            orderId: cartItem._id!,
            orderIndex,
            discountAmount: getCouponDiscount(coupon.couponInfo, price),
          },
        ]
      : [];
  });
  const [best] = cartCoupons.sort((a, b) => b.discountAmount - a.discountAmount);
  if (!best) return undefined;
  const { discountAmount, ...coupon } = best;
  return coupon;
}
