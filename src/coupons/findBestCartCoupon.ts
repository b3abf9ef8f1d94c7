import { minPriceForCoupon } from '../catalog/price/productPrice';
import type { Order } from '../net/records/Order';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { couponDiscountOf, priceBeforeCouponOf } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { acceptsCoupons, canPreselectCoupon, filterOfferedCoupons } from './couponRules';

const findPreselectableCoupons = (cartItem: Order) =>
  acceptsCoupons(cartItem) && priceBeforeCouponOf(cartItem) >= minPriceForCoupon
    ? filterOfferedCoupons(cartItem, UserStore.couponsInfo).filter((coupon) =>
        canPreselectCoupon(cartItem, coupon, ItemStore.themeDealInfos),
      )
    : [];

/**
 * Returns the cart's best coupon, because checkout accepts only one. Compares the discounts for one piece of each
 * product, so that the coupon stays valid if the user reduces the quantity.
 */
export function findBestCartCoupon() {
  const cartCoupons = OrderStore.currentUserOrdersList.flatMap((cartItem, orderIndex) => {
    const piece = { ...cartItem, quantity: 1 };
    return findPreselectableCoupons(piece).map((coupon) => ({
      ...coupon,
      orderId: cartItem._id!,
      orderIndex,
      finalDiscountAmount: couponDiscountOf(piece, coupon),
    }));
  });
  const [best] = cartCoupons.sort((a, b) => b.finalDiscountAmount - a.finalDiscountAmount);
  return best?.finalDiscountAmount ? best : undefined;
}
