import type { UserCoupon } from '../net/records/UserCoupon';
import { getCouponEndTime } from '../stores/user/isCouponUsable';
import { useServerClockOffset } from '../ui/useServerTime';

/** Returns when the coupon ends. Converts the time to the phone's clock, because countdowns use that clock. */
export const useCouponEnd = (coupon: UserCoupon) =>
  new Date(getCouponEndTime(coupon) - (useServerClockOffset() ?? 0));
