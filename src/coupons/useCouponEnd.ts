import type { UserCoupon } from '../net/records/UserCoupon';
import { getCouponEndTime } from '../stores/user/isCouponUsable';
import { useServerClockOffset } from '../ui/timers/useServerTime';

/** Converts the end of the coupon from the server's time to the phone's time. */
export const useCouponEnd = (coupon: UserCoupon) =>
  new Date(getCouponEndTime(coupon) - (useServerClockOffset() ?? 0));
