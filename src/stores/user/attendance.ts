import { BackendApis } from '../../net/BackendApis';
import type { CouponInfo } from '../../net/records/UserCoupon';
import { ifSameSession } from '../sync/ifSameSession';
import { addCoupon } from './coupons';
import { changeUserInfo } from './userRecord';
import { userState } from './userState';

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export async function registerUserAttendanceCoupon(
  week: number,
  couponInfo: CouponInfo,
  expiresAt: Date,
) {
  const attendanceId = userState.userInfo.attendanceInfo?.attendanceId ?? '';
  const response = await ifSameSession(
    BackendApis.registerUserAttendanceCoupon(attendanceId, week, couponInfo, expiresAt),
  );
  if (response?.status === 200 && response.data)
    addCoupon({ _id: response.data, couponInfo, expiresAt });
  return response;
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function deleteUserAttendance() {
  const attendanceId = userState.userInfo.attendanceInfo?.attendanceId ?? '';
  changeUserInfo({ attendanceInfo: undefined });
  return BackendApis.deleteAttendance(attendanceId);
}
