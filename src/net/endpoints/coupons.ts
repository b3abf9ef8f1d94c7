/*
 * Lists, issues and removes coupons, and keeps the attendance and envelope missions that lead to
 * them. Requests that create something guard against repeats in different ways: some take the
 * caller's key, some use `post.idempotent`, and the envelope mission updates use `action` as the
 * key. `action` must therefore differ between orders but stay the same when one update is
 * repeated. `deleteUsedUserCoupon` gives `retryOnce` a function instead of a promise, since only a
 * function can start the request again.
 */
import { type IdempotencyKey, retryOnce } from '../idempotencyKeys';
import type { Timestamp } from '../records/Order';
import type { CouponInfo, UserCoupon } from '../records/UserCoupon';
import { createServiceClient } from '../service';

const { get, post, put, remove } = createServiceClient('backendUrl');

export interface CouponGift {
  _id: string;
  [member: string]: unknown;
}

/** A voucher for a product of another brand. */
export interface Gifticon {
  _id: string;
  gifticonId?: string;
  source?: string;
  description?: string;
  createdAt: string;
  /** As "YYYY-MM-DD". */
  expiryDate?: string;
  cpnStatus: 'ACTIVE' | 'PENDING' | 'INACTIVE' | 'USED';
  cpnNum?: string;
  brand?: string;
  goodsName?: string;
  goodsImg?: string;
  byAdmin?: boolean;
  orderId?: string;
}

export const coupons = {
  getUserCoupons: () => get<UserCoupon[]>('/users/coupons'),
  // The caller creates `id` and must reuse it when it repeats the registration, or the user could
  // get a second coupon.
  registerUserCoupon: (couponInfo: CouponInfo, expiresAt: Timestamp, id: IdempotencyKey) =>
    post<{ couponId: string }>('/users/coupons', { couponInfo, expiresAt }, id),
  /** Called after the coupon was used for an order. */
  deleteUsedUserCoupon: (couponId: string) =>
    retryOnce(() => remove('/users/coupons', { couponId })),
  /** Takes back the coupon that came with a canceled order. */
  deleteCoupon: (couponId: string) => remove('/users/withdraw-coupons', { couponId }),
  getUserWelcomeCoupon: () => get<UserCoupon>('/users/coupons/welcome'),

  getUserCouponGiftCoupon: () => get<UserCoupon>('/users/coupons/coupon-gifts'),
  getUserOngoingCouponGifts: () => get<CouponGift[]>('/users/coupon-gifts/ongoing'),
  getUserTerminatedCouponGifts: (loadedTerminatedCouponGiftsNumber: number) =>
    get<CouponGift[]>('/users/coupon-gifts/terminated', { loadedTerminatedCouponGiftsNumber }),

  getSellerItemCouponInfo: (itemId: string) =>
    get<UserCoupon[]>('/users/seller-item-coupon', { itemId }),
  // `sellerMarketingId` is also a member of `ItemCouponOffer` in `deals.ts`, so an offer from
  // there has both arguments' context at hand.
  issueSellerItemCoupon: (itemId: string, sellerMarketingId: string) =>
    post.idempotent<UserCoupon>('/users/coupons/item-coupon', { itemId, sellerMarketingId }),
  // Declares no type for the response data, unlike `issueRepurchaseCouponBySeller`, which returns
  // the coupon. To show the new coupon, callers have to load it, for example with
  // `getUserCoupons`.
  issuePhotoReviewCouponBySeller: (orderId: string, sellerId: string, couponValue: number) =>
    post.idempotent('/users/coupons/photoreview-coupon-by-seller', {
      orderId,
      sellerId,
      couponValue,
    }),
  issueRepurchaseCouponBySeller: (orderId: string, sellerId: string, id: IdempotencyKey) =>
    post<UserCoupon>('/users/coupons/repurchase-coupon-by-seller', { orderId, sellerId }, id),

  deleteAttendance: (attendanceId: string) => remove('/users/attendances', { attendanceId }),
  /** Returns the coupon's id. */
  registerUserAttendanceCoupon: (
    attendanceId: string,
    week: number,
    couponInfo: CouponInfo,
    expiresAt: Timestamp,
  ) =>
    post.idempotent<string>('/users/attendances/coupons', {
      attendanceId,
      week,
      couponInfo,
      expiresAt,
    }),

  /** Returns the mission's id. */
  startUserEnvelopeMission: (
    accumulatedAmount: number,
    startedAt: Timestamp,
    acceptedPenalty?: unknown,
  ) => post<string>('/users/envelope-missions', { accumulatedAmount, startedAt, acceptedPenalty }),
  /** `action` contains the order's id, so it is also the idempotency key. */
  updateUserEnvelopeMission: (envelopeMissionId: string, amount: number, action: string) =>
    put('/users/envelope-missions', { envelopeMissionId, amount, action }, { value: action }),
  /** Returns the coupon's id. */
  recordEnvelopeMissionCoupon: (
    envelopeMissionId: string,
    amount: number,
    action: string,
    couponInfo: CouponInfo,
    expiresAt: Timestamp,
  ) =>
    post<string>(
      '/users/envelope-missions/coupons',
      { envelopeMissionId, amount, action, couponInfo, expiresAt },
      { value: action },
    ),
  // The id is optional. Without it, the request doesn't say which mission to delete, and the
  // choice is left to the backend.
  deleteUserEnvelopeMission: (envelopeMissionId?: string) =>
    remove('/users/envelope-missions', { envelopeMissionId }),
  /** Returns how much the order has added to the user's envelope mission, in won. */
  getEnvelopeMissionActionAmountForOrder: (orderId: string) =>
    post<number>('/users/envelope-missions/order-info-request', { orderId }),

  checkExternalSupportUnbenefitted: (supportCompany: string) =>
    get<boolean>('/users/check-external-support-unbenefitted', { supportCompany }),

  getGifticonList: () =>
    createServiceClient('backendUrl', {
      headers: { 'Cache-Control': 'no-cache', Pragma: 'no-cache' },
    }).get<Gifticon[]>('/gifticon/list'),
};
