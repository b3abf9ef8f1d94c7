import type { UserCoupon } from '../../net/records/UserCoupon';
import { toEpochMs } from '../../text/toKoreanTime';

type CouponExpiry = Partial<Pick<UserCoupon, 'expiresAt' | 'usedAt'>> & {
  couponInfo?: { endAt?: string | null };
};

/** In epoch milliseconds. */
export const getCouponEndTime = ({ expiresAt, couponInfo }: CouponExpiry): number =>
  Math.min(
    ...[expiresAt, couponInfo?.endAt].map(toEpochMs).filter((moment) => !Number.isNaN(moment)),
  );

/** The local backend uses this function, too. `now` is the server's time. */
export const isCouponUsable = (coupon: CouponExpiry, now: number): boolean =>
  !coupon.usedAt && now < getCouponEndTime(coupon);
