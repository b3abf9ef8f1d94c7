import type { UserCoupon } from '../net/records/UserCoupon';
import { UserStore } from '../stores/UserStore';

const oneDayMs = 24 * 3_600_000;

/** Whether a coupon runs out within a day. One that just did is still among them, until its countdown removes it. */
export const isNotExpiredCoupons = ({ expiresAt }: UserCoupon): boolean =>
  new Date(expiresAt).getTime() < Date.now() + oneDayMs;

/** Read while drawing. */
export const expiringCoupons = () => UserStore.couponsInfo.filter(isNotExpiredCoupons);

export const dropCoupon = (id: string) =>
  UserStore.setCouponsInfo(UserStore.couponsInfo.filter(({ _id }) => _id !== id));
