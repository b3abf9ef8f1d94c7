import { BackendApis } from '../../net/BackendApis';
import type { CouponGift } from '../../net/endpoints/coupons';
import type { CouponInfo, UserCoupon } from '../../net/records/UserCoupon';
import { appendNew } from '../appendNew';
import { recordsOf } from '../recordsOf';
import { userState } from './userState';

export async function loadUserCoupons(): Promise<UserCoupon[] | undefined> {
  const coupons = await recordsOf(BackendApis.getUserCoupons(), 'couponInfo');
  if (coupons) userState.setCouponsInfo(coupons);
  return coupons;
}

/** Adds a coupon that the backend has just issued. */
export function addCoupon(_id: string, couponInfo: CouponInfo, expiresAt: Date) {
  userState.setCouponsInfo([...userState.couponsInfo, { _id, couponInfo, expiresAt }]);
}

async function addCouponGifts(request: ReturnType<typeof BackendApis.getUserOngoingCouponGifts>) {
  const gifts = await recordsOf<CouponGift>(request);
  if (gifts) userState.setCreatedCouponGifts(appendNew(userState.createdCouponGifts, gifts));
}

export const loadUserOngoingCouponGifts = () =>
  addCouponGifts(BackendApis.getUserOngoingCouponGifts());
export const loadUserTerminatedCouponGifts = (offset: number) =>
  addCouponGifts(BackendApis.getUserTerminatedCouponGifts(offset));
