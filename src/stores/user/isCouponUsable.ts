import type { UserCoupon } from '../../net/records/UserCoupon';
import { timeOf } from '../../text/inKorea';

type CouponExpiry = Partial<Pick<UserCoupon, 'expiresAt' | 'usedAt'>> & {
  couponInfo?: { endAt?: string | null };
};

/** When a coupon stops counting, in milliseconds: it runs out, or its campaign ends. */
export const couponEnd = ({ expiresAt, couponInfo }: CouponExpiry): number =>
  Math.min(...[expiresAt, couponInfo?.endAt].map(timeOf).filter((moment) => !Number.isNaN(moment)));

/** The one rule for whether a coupon counts, by the shop's clock: the local backend takes none that this refuses. */
export const isCouponUsable = (coupon: CouponExpiry, now: number): boolean =>
  !coupon.usedAt && now < couponEnd(coupon);
