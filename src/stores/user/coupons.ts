import { BackendApis } from '../../net/BackendApis';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { userState } from './userState';

export async function loadUserCoupons(): Promise<UserCoupon[] | undefined> {
  const answer = await BackendApis.getUserCoupons();
  if (answer?.status !== 200 || !answer.data) return undefined;
  userState.setCouponsInfo([...answer.data]);
  return answer.data;
}
