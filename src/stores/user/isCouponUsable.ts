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

/** Pass the server's time as `now`, because the phone's clock may be wrong. */
export const isCouponUsable = (coupon: CouponExpiry, now: number): boolean =>
  !coupon.usedAt && now < getCouponEndTime(coupon);
