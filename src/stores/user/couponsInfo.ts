import { compareShallow, computed, createAtom, untracked } from 'mobx';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { byValue, createStore, userScoped } from '../createStore';
import { readServerClock, serverNow } from '../serverClock';
import { isCouponUsable } from './isCouponUsable';

const received = createStore({ coupons: userScoped(byValue<UserCoupon[]>([])) });
export const setCouponsInfo = received.setCoupons;
/** As the backend has told them, the ended ones among them. It is the same list until another one comes. */
export const receivedCoupons = () => received.coupons;

let timer: ReturnType<typeof setInterval> | undefined;
/** A timer for the end itself would be late: on a phone that sleeps they stand still. */
const nextSecond = createAtom(
  'next second',
  () => {
    untracked(readServerClock);
    timer = setInterval(() => nextSecond.reportChanged(), 1000);
  },
  () => clearInterval(timer),
);

/** What the user may spend now. Whoever reads it while drawing is drawn anew when one of them ends. */
export const couponsInfo = computed(
  () => {
    const now = serverNow();
    const usableCoupons = received.coupons.filter((coupon) => isCouponUsable(coupon, now));
    if (usableCoupons.length) nextSecond.reportObserved();
    return usableCoupons;
  },
  { equals: compareShallow },
);
