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
/** Another phone may have spent it. */
export const couponUnavailableText = '쿠폰이 만료되었거나 이미 사용되었어요.';

/** Why the buyer has this coupon no more, if so. Read while drawing. */
export function getCouponInvalidReason(coupon: UserCoupon): string | undefined {
  if (UserStore.couponsInfo.some(({ _id }) => _id === coupon._id)) return undefined;
  return isCouponUsable(coupon, serverNow()) ? couponUnavailableText : couponExpiredText;
}

/** Why the coupon that was chosen for this entry of the cart has to leave the bill, if so. Read while drawing. */
export function getSelectedCouponInvalidReason(cartItem: Order): string | undefined {
  const selectedCoupon = selectedCouponOf(cartItem);
  // Paying has spent it.
  if (!selectedCoupon || notifiedPayments.orderIds.includes(cartItem._id!)) return undefined;
  return (
    getCouponInvalidReason(selectedCoupon) ??
    checkCoupon(cartItem, selectedCoupon, ItemStore.themeDealInfos).message
  );
}
