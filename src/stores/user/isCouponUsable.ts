import type { UserCoupon } from '../../net/records/UserCoupon';
import { toEpochMs } from '../../text/toKoreanTime';

type CouponExpiry = Partial<Pick<UserCoupon, 'expiresAt' | 'usedAt'>> & {
  couponInfo?: { endAt?: string | null };
};

/** Returns when the coupon expires or its campaign ends, whichever comes first, in epoch milliseconds. */
export const getCouponEndTime = ({ expiresAt, couponInfo }: CouponExpiry): number =>
  Math.min(
    ...[expiresAt, couponInfo?.endAt].map(toEpochMs).filter((moment) => !Number.isNaN(moment)),
  );

/**
 * Returns whether a coupon can be used. `now` is the time by the server's clock. The local backend uses this function
 * too, so it refuses the same coupons.
 */
export const isCouponUsable = (coupon: CouponExpiry, now: number): boolean =>
  !coupon.usedAt && now < getCouponEndTime(coupon);
