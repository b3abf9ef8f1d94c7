import type { UserCoupon } from '../net/records/UserCoupon';
import { getCouponEndTime } from '../stores/user/isCouponUsable';
import { useServerClockOffset } from '../ui/useServerTime';

/** When the coupon ends on the phone's clock, by which countdowns run. */
export const useCouponEnd = (coupon: UserCoupon) =>
  new Date(getCouponEndTime(coupon) - (useServerClockOffset() ?? 0));
