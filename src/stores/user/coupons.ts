import { BackendApis } from '../../net/BackendApis';
import type { CouponGift } from '../../net/endpoints/coupons';
import { onlyRecords } from '../../net/onlyRecords';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { appendNewItems } from '../appendNewItems';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { createLocalOverrides } from '../sync/localOverrides';
import { pollInBackground } from '../sync/pollInBackground';
import { createRetryingLoader } from '../sync/retryingLoader';
import { receivedCoupons } from './couponsInfo';
import { userState } from './userState';

/** Leaves out coupons with an invalid value, because they would make prices wrong. */
const toValidCoupon = (coupon: UserCoupon): UserCoupon | [] => {
  const value = Number(coupon.couponInfo.value);
  return value >= 0 ? { ...coupon, couponInfo: { ...coupon.couponInfo, value } } : [];
};

const couponOverrides = createLocalOverrides<UserCoupon[]>();

async function fetchUserCoupons() {
  const requestedAt = performance.now();
  const coupons = await recordsIfSameSession(BackendApis.getUserCoupons(), 'couponInfo');
  return coupons && couponOverrides.applyTo(coupons.flatMap(toValidCoupon), requestedAt);
}

export const loadUserCoupons = createRetryingLoader(async (): Promise<UserCoupon[] | undefined> => {
  const isLoaded = await loadLatest(receivedCoupons, fetchUserCoupons, userState.setCouponsInfo);
  return isLoaded ? userState.couponsInfo : undefined;
});

export async function fetchClaimedCoupons(itemId: string): Promise<UserCoupon[] | undefined> {
  const requestedAt = performance.now();
  const response = await ifSameSession(BackendApis.getSellerItemCouponInfo(itemId));
  if (response?.status !== 200) return undefined;
  return couponOverrides.applyTo(onlyRecords(response.data, 'couponInfo') ?? [], requestedAt);
}

/** Adds a coupon that the backend has just issued. */
export function addCoupon(coupon: UserCoupon) {
  const currentCoupons = receivedCoupons();
  const coupons = appendNewItems(currentCoupons, [coupon]);
  couponOverrides.record(currentCoupons, coupons);
  userState.setCouponsInfo(coupons);
}

/** Placeholder for `usedAt`, because the app doesn't know the exact time. */
const usedAtUnknown = 'now';
const createUsageRecord = (_id: string, usedAt?: string) => [{ _id, usedAt } as UserCoupon];

/**
 * Removes a coupon from the list. After an error, the coupon stays removed for at least a minute, because the backend
 * may have processed the request.
 */
export function removeCoupon(
  couponId: string,
  notifyBackend: (couponId: string) => Promise<unknown>,
) {
  userState.setCouponsInfo(receivedCoupons().filter(({ _id }) => _id !== couponId));
  couponOverrides.record(createUsageRecord(couponId), createUsageRecord(couponId, usedAtUnknown));
  return notifyBackend(couponId);
}
export const spendCoupon = (couponId: string) =>
  removeCoupon(couponId, BackendApis.deleteUsedUserCoupon);

const isCouponLoaded = (couponId: string) =>
  userState.couponsInfo.some(({ _id }) => _id === couponId);

/** Call this after a refused order, because another device may have used the coupon. */
export const discardCouponOverride = couponOverrides.expire;

export function loadRestoredCoupon(couponId: string) {
  couponOverrides.record(createUsageRecord(couponId, usedAtUnknown), createUsageRecord(couponId));
  return pollInBackground(loadUserCoupons, () => isCouponLoaded(couponId));
}

/** Adds `issuedCoupon` to the list. Without `issuedCoupon`, polls until the backend returns a new coupon. */
export function loadNewCoupon(issuedCoupon?: unknown) {
  const [coupon] = onlyRecords([issuedCoupon as UserCoupon], '_id', 'couponInfo')!.flatMap(
    toValidCoupon,
  );
  if (coupon) addCoupon(coupon);
  const known = new Set(userState.couponsInfo.map(({ _id }) => _id));
  const hasNewCoupon = () => userState.couponsInfo.some(({ _id }) => !known.has(_id));
  return coupon ? loadUserCoupons() : pollInBackground(loadUserCoupons, hasNewCoupon);
}

async function addCouponGifts(request: ReturnType<typeof BackendApis.getUserOngoingCouponGifts>) {
  const gifts = await recordsIfSameSession<CouponGift>(request);
  if (gifts) userState.setCreatedCouponGifts(appendNewItems(userState.createdCouponGifts, gifts));
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const loadUserOngoingCouponGifts = () =>
  addCouponGifts(BackendApis.getUserOngoingCouponGifts());
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const loadUserTerminatedCouponGifts = (offset: number) =>
  addCouponGifts(BackendApis.getUserTerminatedCouponGifts(offset));
