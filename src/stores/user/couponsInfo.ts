import { compareShallow, computed, createAtom, untracked } from 'mobx';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { byValue, createStore, userScoped } from '../createStore';
import { readServerClock, serverNow } from '../serverClock';
import { isCouponUsable } from './isCouponUsable';

const received = createStore({ coupons: userScoped(byValue<UserCoupon[]>([])) });
export const setCouponsInfo = received.setCoupons;
/** The coupons from the backend, including expired ones. */
export const receivedCoupons = () => received.coupons;

let timer: ReturnType<typeof setInterval> | undefined;
/**
 * Notifies observers every second, so that expired coupons disappear. One long timer would be late, because timers stop
 * while the phone sleeps.
 */
const nextSecond = createAtom(
  'next second',
  () => {
    untracked(readServerClock);
    timer = setInterval(() => nextSecond.reportChanged(), 1000);
  },
  () => clearInterval(timer),
);

/** The coupons that the user can use now. */
export const couponsInfo = computed(
  () => {
    const now = serverNow();
    const usableCoupons = received.coupons.filter((coupon) => isCouponUsable(coupon, now));
    if (usableCoupons.length) nextSecond.reportObserved();
    return usableCoupons;
  },
  { equals: compareShallow },
);
