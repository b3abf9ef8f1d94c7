import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { ItemStore } from '../stores/ItemStore';
import { toldPayments } from '../stores/order/pay';
import { couponOf } from '../stores/order/prices';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { isOpenCoupon } from '../stores/user/openCoupon';
import { checkCoupon } from './couponRules';

export const ranOutText = '사용 기간이 만료된 쿠폰입니다.';
/** Another phone may have spent it. */
export const goneText = '쿠폰이 만료되었거나 이미 사용되었어요.';

/** Why the buyer has this coupon no more, if so. Read while drawing. */
export function lossOf(coupon: UserCoupon): string | undefined {
  if (UserStore.couponsInfo.some(({ _id }) => _id === coupon._id)) return undefined;
  return isOpenCoupon(coupon, serverNow()) ? goneText : ranOutText;
}

/** Why the coupon that was chosen for this entry of the cart has to leave the bill, if so. Read while drawing. */
export function lossAtCheckout(entry: Order): string | undefined {
  const chosen = couponOf(entry);
  // Paying has spent it.
  if (!chosen || toldPayments.orderIds.includes(entry._id!)) return undefined;
  return lossOf(chosen) ?? checkCoupon(entry, chosen, ItemStore.themeDealInfos).message;
}
