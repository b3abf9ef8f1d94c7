import type { User } from './Accounts';
import { type Clock, type Feature, userOf } from './Backend';
import { newId } from './newId';

const day = 24 * 60 * 60 * 1000;

interface Coupon {
  _id: string;
  couponInfo: {
    couponTitle: string;
    discountType: 'amount' | 'percentage';
    value: number;
    minOrderPrice?: number;
    origin: string;
  };
  expiresAt: string;
  usedAt?: string;
}

/** What the user may spend. */
export function coupons(clock: Clock): Feature {
  const byUser = new WeakMap<User, Coupon[]>();
  const couponsOf = (user: User) => byUser.get(user) ?? [];

  return {
    rest: {
      'GET /backend/users/coupons': (call) => ({ status: 200, data: couponsOf(userOf(call)) }),
      /** Once in a member's life. */
      'GET /backend/users/coupons/welcome': (call) => {
        const user = userOf(call);
        const had = couponsOf(user).some(({ couponInfo }) => couponInfo.origin === 'welcome');
        if (user.needsLogin || had) return { status: 200 };
        const coupon: Coupon = {
          _id: newId(),
          couponInfo: {
            couponTitle: '신규회원 할인 쿠폰',
            discountType: 'amount',
            value: 2000,
            minOrderPrice: 10_000,
            origin: 'welcome',
          },
          expiresAt: new Date(clock.now().getTime() + 7 * day).toISOString(),
        };
        byUser.set(user, [...couponsOf(user), coupon]);
        return { status: 200, data: coupon };
      },
      // Nobody has sent the user a coupon.
      'GET /backend/users/coupons/coupon-gifts': () => ({ status: 200 }),
    },
  };
}
