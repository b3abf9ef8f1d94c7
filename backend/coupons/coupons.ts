import type { Coupon } from '../books/CouponRepository';
import type { Database } from '../books/createDatabase';
import { type Feature, requireUser } from '../server/Backend';

type CouponInfo = Coupon['couponInfo'];

const welcomeCouponInfo = (
  couponTitle: string,
  value: number,
  minOrderPrice: number,
  more: Partial<CouponInfo> = {},
): CouponInfo => ({
  couponTitle,
  discountType: 'amount',
  value,
  minOrderPrice,
  origin: 'welcome',
  ...more,
});
const welcomePackTitle = '신규회원 쿠폰팩';

/**
 * What guests read about before they sign up: 30,000 won in all, and for each price the discount that was promised. What
 * fits any purchase comes first.
 */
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

const oneWeek = 7 * 24;

export const giveWelcomeCoupons = (
  coupons: Database['coupons'],
  user: Parameters<typeof coupons.of>[0],
) => newMemberCoupons.map((couponInfo) => coupons.give(user, oneWeek, { couponInfo }));

/** What the user may spend. */
export const coupons = ({ clock, coupons }: Database): Feature => ({
  rest: {
    'GET /backend/users/coupons': (call) => ({
      status: 200,
      data: coupons.usable(requireUser(call)),
    }),
    /** It was spent on an order. */
    'DELETE /backend/users/coupons': (call) => {
      const coupon = coupons.mine(requireUser(call), call.body.couponId);
      if (coupon) coupon.usedAt = clock.now().toISOString();
      return {};
    },
    /** Who became a member before there were coupons for it gets one now, once. */
    'GET /backend/users/coupons/welcome': (call) => {
      const user = requireUser(call);
      if (user.needsLogin) return { status: 200 };
      const had = coupons.of(user).find(({ couponInfo }) => couponInfo.origin === 'welcome');
      const data = had ?? coupons.give(user, oneWeek, { couponInfo: oldMemberCoupon });
      return { status: 200, data };
    },
    // Nobody has sent the user a coupon.
    'GET /backend/users/coupons/coupon-gifts': () => ({ status: 200 }),
  },
});
