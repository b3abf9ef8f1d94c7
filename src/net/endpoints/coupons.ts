import type { UserCoupon } from '../records/UserCoupon';
import { service } from '../service';

const { get, remove } = service('backendUrl');

export const coupons = {
  getUserCoupons: () => get<UserCoupon[]>('/users/coupons'),
  getUserWelcomeCoupon: () => get<UserCoupon>('/users/coupons/welcome'),
  getUserCouponGiftCoupon: () => get<UserCoupon>('/users/coupons/coupon-gifts'),
  deleteAttendance: (attendanceId: string) => remove('/users/attendances', { attendanceId }),
  deleteUserEnvelopeMission: (envelopeMissionId?: string) =>
    remove('/users/envelope-missions', { envelopeMissionId }),
};
