import { BackendApis } from '../../net/BackendApis';
import type { CouponInfo } from '../../net/records/UserCoupon';
import { ifSameSession } from '../sync/ifSameSession';
import { addCoupon } from './coupons';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

/** Nobody uses it yet. */
export async function registerUserAttendanceCoupon(
  week: number,
  couponInfo: CouponInfo,
  expiresAt: Date,
) {
  const attendanceId = userState.userInfo.attendanceInfo?.attendanceId ?? '';
  const answer = await ifSameSession(
    BackendApis.registerUserAttendanceCoupon(attendanceId, week, couponInfo, expiresAt),
  );
  if (answer?.status === 200 && answer.data) addCoupon({ _id: answer.data, couponInfo, expiresAt });
  return answer;
}

/** Nobody uses it yet. */
export function deleteUserAttendance() {
  const attendanceId = userState.userInfo.attendanceInfo?.attendanceId ?? '';
  changeUserInfo({ attendanceInfo: undefined });
  return BackendApis.deleteAttendance(attendanceId);
}
