import { BackendApis } from '../../net/BackendApis';
import type { CouponGift } from '../../net/endpoints/coupons';
import type { CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import type { Answer } from '../../net/service';
import { appendNew } from '../appendNew';
import { userState } from './userState';

export async function loadUserCoupons(): Promise<UserCoupon[] | undefined> {
  const answer = await BackendApis.getUserCoupons();
  if (answer?.status !== 200 || !answer.data) return undefined;
  userState.setCouponsInfo([...answer.data]);
  return answer.data;
}

/** Adds a coupon that the backend has just issued. */
export function addCoupon(_id: string, couponInfo: CouponInfo, expiresAt: Date) {
  userState.setCouponsInfo([...userState.couponsInfo, { _id, couponInfo, expiresAt }]);
}

function addCouponGifts(answer?: Answer<CouponGift[]>) {
  if (answer?.status === 200 && answer.data)
    userState.setCreatedCouponGifts(appendNew(userState.createdCouponGifts, answer.data));
}

export async function loadUserOngoingCouponGifts() {
  addCouponGifts(await BackendApis.getUserOngoingCouponGifts());
}

export async function loadUserTerminatedCouponGifts(offset: number) {
  addCouponGifts(await BackendApis.getUserTerminatedCouponGifts(offset));
}
