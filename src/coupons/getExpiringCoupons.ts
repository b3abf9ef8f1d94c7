import type { UserCoupon } from '../net/records/UserCoupon';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';
import { getCouponEndTime } from '../stores/user/isCouponUsable';

const oneDayMs = 24 * 3_600_000;

/** Despite its name, returns whether the coupon expires within a day. */
export const isNotExpiredCoupons = (coupon: UserCoupon): boolean =>
  getCouponEndTime(coupon) < serverNow() + oneDayMs;

/**
 * Returns the coupons that expire within a day. Call this function in an `observer`, so that expired coupons disappear.
 */
export const getExpiringCoupons = () => UserStore.couponsInfo.filter(isNotExpiredCoupons);
