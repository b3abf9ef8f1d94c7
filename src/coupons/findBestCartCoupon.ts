import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { couponDiscountOf } from '../stores/order/prices';
import { UserStore } from '../stores/UserStore';
import { acceptsCoupons, canPreselectCoupon, filterOfferedCoupons } from './couponRules';

/** Returns the coupon with the highest discount on any product of the cart, because checkout accepts only one coupon. */
export function findBestCartCoupon() {
  const cartCoupons = OrderStore.currentUserOrdersList.flatMap((cartItem, orderIndex) =>
    filterOfferedCoupons(cartItem, acceptsCoupons(cartItem) ? UserStore.couponsInfo : [])
      .filter((coupon) => canPreselectCoupon(cartItem, coupon, ItemStore.themeDealInfos))
      .map((coupon) => ({
        ...coupon,
        orderId: cartItem._id!,
        orderIndex,
        finalDiscountAmount: couponDiscountOf(cartItem, coupon),
      })),
  );
  const [best] = cartCoupons.sort((a, b) => b.finalDiscountAmount - a.finalDiscountAmount);
  return best?.finalDiscountAmount ? best : undefined;
}
