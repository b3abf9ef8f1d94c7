import type { Books } from './books/createBooks';
import { type Feature, userOf } from './server/Backend';

/** What the user may spend. */
export const coupons = ({ coupons }: Books): Feature => ({
  rest: {
    'GET /backend/users/coupons': (call) => ({ status: 200, data: coupons.of(userOf(call)) }),
    /** Once in a member's life. */
    'GET /backend/users/coupons/welcome': (call) => {
      const user = userOf(call);
      const had = coupons.of(user).some(({ couponInfo }) => couponInfo.origin === 'welcome');
      if (user.needsLogin || had) return { status: 200 };
      const couponInfo = {
        couponTitle: '신규회원 할인 쿠폰',
        discountType: 'amount',
        value: 2000,
        minOrderPrice: 10_000,
        origin: 'welcome',
      } as const;
      return { status: 200, data: coupons.give(user, 7 * 24, { couponInfo }) };
    },
    // Nobody has sent the user a coupon.
    'GET /backend/users/coupons/coupon-gifts': () => ({ status: 200 }),
  },
});
