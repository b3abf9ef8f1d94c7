import { BackendApis } from '../../net/BackendApis';
import type { CouponGift } from '../../net/endpoints/coupons';
import type { CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import { appendNew } from '../appendNew';
import { keepAsking } from '../keepAsking';
import { recordsOf } from '../recordsOf';
import { takeNewest } from '../takeNewest';
import { receivedCoupons } from './couponsInfo';
import { userState } from './userState';

/** What takes off less than nothing, or nobody knows how much, would raise the price or leave none. */
const withValue = (coupon: UserCoupon): UserCoupon | [] => {
  const value = Number(coupon.couponInfo.value);
  return value >= 0 ? { ...coupon, couponInfo: { ...coupon.couponInfo, value } } : [];
};

/** When the backend heard that a coupon is spent, by `performance.now()`. What was asked for before may still list it. */
const heardAsSpent = new Map<string, number>();

async function askForCoupons() {
  const askedAt = performance.now();
  const coupons = await recordsOf(BackendApis.getUserCoupons(), 'couponInfo');
  return coupons
    ?.filter(({ _id }) => (heardAsSpent.get(_id) ?? askedAt) <= askedAt)
    .flatMap(withValue);
}

export const loadUserCoupons = keepAsking(async (): Promise<UserCoupon[] | undefined> => {
  const haveCome = await takeNewest(receivedCoupons, askForCoupons, userState.setCouponsInfo);
  return haveCome ? userState.couponsInfo : undefined;
});

/** Adds a coupon that the backend has just issued, unless a load has brought it already. */
export function addCoupon(_id: string, couponInfo: CouponInfo, expiresAt: Date) {
  userState.setCouponsInfo(appendNew(userState.couponsInfo, [{ _id, couponInfo, expiresAt }]));
}

/** No price that the buyer reads from now on counts with it. A cancelled order can bring it back. */
export async function spendCoupon(couponId: string) {
  heardAsSpent.set(couponId, Number.POSITIVE_INFINITY);
  userState.setCouponsInfo(userState.couponsInfo.filter(({ _id }) => _id !== couponId));
  await BackendApis.deleteUsedUserCoupon(couponId);
  heardAsSpent.set(couponId, performance.now());
}

async function addCouponGifts(request: ReturnType<typeof BackendApis.getUserOngoingCouponGifts>) {
  const gifts = await recordsOf<CouponGift>(request);
  if (gifts) userState.setCreatedCouponGifts(appendNew(userState.createdCouponGifts, gifts));
}

/** Nobody uses it yet. */
export const loadUserOngoingCouponGifts = () =>
  addCouponGifts(BackendApis.getUserOngoingCouponGifts());
/** Nobody uses it yet. */
export const loadUserTerminatedCouponGifts = (offset: number) =>
  addCouponGifts(BackendApis.getUserTerminatedCouponGifts(offset));
