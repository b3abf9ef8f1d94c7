import type { UserCoupon } from '../../net/records/UserCoupon';
import { toEpochMs } from '../../text/toKoreanTime';

type CouponExpiry = Partial<Pick<UserCoupon, 'expiresAt' | 'usedAt'>> & {
  couponInfo?: { endAt?: string | null };
};

/** When a coupon stops counting, in milliseconds: it runs out, or its campaign ends. */
export const getCouponEndTime = ({ expiresAt, couponInfo }: CouponExpiry): number =>
  Math.min(
    ...[expiresAt, couponInfo?.endAt].map(toEpochMs).filter((moment) => !Number.isNaN(moment)),
  );

/** The one rule for whether a coupon counts, by the shop's clock: the local backend takes none that this refuses. */
export const isCouponUsable = (coupon: CouponExpiry, now: number): boolean =>
  !coupon.usedAt && now < getCouponEndTime(coupon);
