import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { ItemStore } from '../stores/ItemStore';
import { notifiedPayments } from '../stores/order/applyPaymentOutcome';
import { selectedCouponOf } from '../stores/order/prices';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { isCouponUsable } from '../stores/user/isCouponUsable';
import { checkCoupon } from './couponRules';

export const couponExpiredText = '사용 기간이 만료된 쿠폰입니다.';
export const couponUnavailableText = '쿠폰이 만료되었거나 이미 사용되었어요.';

/** Returns why the coupon can't be used, or `undefined` if the user still has it. */
export function getCouponInvalidReason(coupon: UserCoupon): string | undefined {
  if (UserStore.couponsInfo.some(({ _id }) => _id === coupon._id)) return undefined;
  return isCouponUsable(coupon, serverNow()) ? couponUnavailableText : couponExpiredText;
}

/** Returns why the selected coupon can't be used, or `undefined`. Use it in an `observer`. */
export function getSelectedCouponInvalidReason(cartItem: Order): string | undefined {
  const selectedCoupon = selectedCouponOf(cartItem);
  // The coupon of a paid order is used up, which isn't an error.
  if (!selectedCoupon || notifiedPayments.orderIds.includes(cartItem._id!)) return undefined;
  return (
    getCouponInvalidReason(selectedCoupon) ??
    checkCoupon(cartItem, selectedCoupon, ItemStore.themeDealInfos).message
  );
}
