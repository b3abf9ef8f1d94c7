import type { UserCoupon } from '../net/records/UserCoupon';
import { getCouponEndTime } from '../stores/user/isCouponUsable';
import { useServerClockOffset } from '../ui/useServerTime';

/** Returns when the coupon ends by the phone's clock, which countdowns use. */
export const useCouponEnd = (coupon: UserCoupon) =>
  new Date(getCouponEndTime(coupon) - (useServerClockOffset() ?? 0));
