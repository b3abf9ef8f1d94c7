import type { Coupon } from '../database/CouponRepository';
import type { Database } from '../database/createDatabase';
import { changingGet, type Feature, requireUser } from '../server/Feature';

type CouponInfo = Coupon['couponInfo'];

const welcomeCouponInfo = (
  couponTitle: string,
  value: number,
  minOrderPrice: number,
  fields: Partial<CouponInfo> = {},
): CouponInfo => ({
  couponTitle,
  discountType: 'amount',
  value,
  minOrderPrice,
  origin: 'welcome',
  ...fields,
});
const welcomePackTitle = '신규회원 쿠폰팩';

/** Coupons for signing up, worth up to 30,000 won in all. */
export const newMemberCoupons = [
  welcomeCouponInfo(welcomePackTitle, 2000, 0),
  welcomeCouponInfo(welcomePackTitle, 0.1, 25_000, {
    discountType: 'percentage',
    maxDiscountAmount: 4000,
  }),
  welcomeCouponInfo(welcomePackTitle, 4000, 40_000),
  welcomeCouponInfo(welcomePackTitle, 5000, 50_000),
  welcomeCouponInfo(welcomePackTitle, 5000, 50_000),
  welcomeCouponInfo(welcomePackTitle, 10_000, 100_000),
];
const oldMemberCoupon = welcomeCouponInfo('신규회원 할인 쿠폰', 2000, 10_000);

const weekInHours = 7 * 24;

export const giveWelcomeCoupons = (
  coupons: Database['coupons'],
  user: Parameters<typeof coupons.forUser>[0],
) => newMemberCoupons.map((couponInfo) => coupons.grant(user, weekInHours, { couponInfo }));

export const couponFeature = ({ clock, coupons }: Database): Feature => ({
  rest: {
    'GET /backend/users/coupons': (request) => ({
      status: 200,
      data: coupons.getUsable(requireUser(request)),
    }),
    'DELETE /backend/users/coupons': (request) => {
      const coupon = coupons.findForUser(requireUser(request), request.body.couponId);
      if (coupon) coupon.usedAt = clock.now().toISOString();
      return {};
    },
    'GET /backend/users/coupons/welcome': changingGet((request) => {
      const user = requireUser(request);
      if (user.needsLogin) return { status: 200 };
      const isWelcomeCoupon = ({ couponInfo }: Coupon) => couponInfo.origin === 'welcome';
      const data = coupons.forUser(user).some(isWelcomeCoupon)
        ? coupons.getUsable(user).find(isWelcomeCoupon)
        : coupons.grant(user, weekInHours, { couponInfo: oldMemberCoupon });
      return { status: 200, data };
    }),
    'GET /backend/users/coupons/coupon-gifts': () => ({ status: 200 }),
  },
});
