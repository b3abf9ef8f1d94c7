import type { UserCoupon } from '../net/records/UserCoupon';
import { getCouponEndTime } from '../stores/user/isCouponUsable';
import { useServerClockOffset } from '../ui/useServerTime';

/** Returns the time at which the coupon ends by the phone's clock. Countdowns use this clock. */
export const useCouponEnd = (coupon: UserCoupon) =>
  new Date(getCouponEndTime(coupon) - (useServerClockOffset() ?? 0));
