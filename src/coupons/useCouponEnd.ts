import type { UserCoupon } from '../net/records/UserCoupon';
import { couponEnd } from '../stores/user/openCoupon';
import { useServerLead } from '../ui/useServerTime';

/** When the coupon ends on the phone's clock, by which countdowns run. */
export const useCouponEnd = (coupon: UserCoupon) =>
  new Date(couponEnd(coupon) - (useServerLead() ?? 0));
