import { BackendApis } from '../../net/BackendApis';
import type { CouponGift } from '../../net/endpoints/coupons';
import { onlyRecords } from '../../net/onlyRecords';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { appendNew } from '../appendNew';
import { recordsOf } from '../recordsOf';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { createLocalOverrides } from '../sync/localOverrides';
import { pollUntil } from '../sync/pollUntil';
import { createRetryingLoader } from '../sync/retryingLoader';
import { receivedCoupons } from './couponsInfo';
import { userState } from './userState';

/** What takes off less than nothing, or nobody knows how much, would raise the price or leave none. */
const toValidCoupon = (coupon: UserCoupon): UserCoupon | [] => {
  const value = Number(coupon.couponInfo.value);
  return value >= 0 ? { ...coupon, couponInfo: { ...coupon.couponInfo, value } } : [];
};

const couponOverrides = createLocalOverrides<UserCoupon[]>();

async function fetchUserCoupons() {
  const askedAt = performance.now();
  const coupons = await recordsOf(BackendApis.getUserCoupons(), 'couponInfo');
  return coupons && couponOverrides.applyTo(coupons.flatMap(toValidCoupon), askedAt);
}

export const loadUserCoupons = createRetryingLoader(async (): Promise<UserCoupon[] | undefined> => {
  const haveCome = await loadLatest(receivedCoupons, fetchUserCoupons, userState.setCouponsInfo);
  return haveCome ? userState.couponsInfo : undefined;
});

/** What the user has got of the coupons that its seller gives off a product. */
export async function fetchClaimedCoupons(itemId: string): Promise<UserCoupon[] | undefined> {
  const askedAt = performance.now();
  const answer = await ifSameSession(BackendApis.getSellerItemCouponInfo(itemId));
  if (answer?.status !== 200) return undefined;
  return couponOverrides.applyTo(onlyRecords(answer.data, 'couponInfo') ?? [], askedAt);
}

/** Adds a coupon that the backend has just issued, unless a load has brought it already. */
export function addCoupon(coupon: UserCoupon) {
  const held = receivedCoupons();
  const coupons = appendNew(held, [coupon]);
  couponOverrides.record(held, coupons);
  userState.setCouponsInfo(coupons);
}

/** Until the backend tells the time. */
const usedNow = 'now';
const used = (_id: string, usedAt?: string) => [{ _id, usedAt } as UserCoupon];

/** No price that the buyer reads from now on counts with it, whatever the backend answers: it may have heard before. */
export function removeCoupon(couponId: string, tell: (couponId: string) => Promise<unknown>) {
  userState.setCouponsInfo(receivedCoupons().filter(({ _id }) => _id !== couponId));
  couponOverrides.record(used(couponId), used(couponId, usedNow));
  return tell(couponId);
}
export const spendCoupon = (couponId: string) =>
  removeCoupon(couponId, BackendApis.deleteUsedUserCoupon);

const isCouponLoaded = (couponId: string) =>
  userState.couponsInfo.some(({ _id }) => _id === couponId);

/** Another phone may have spent it: an order with it was refused. */
export const expireCouponOverride = couponOverrides.expire;

/** With a cancelled order comes back what it was paid with. */
export function restoreCoupon(couponId: string) {
  couponOverrides.record(used(couponId, usedNow), used(couponId));
  return pollUntil(loadUserCoupons, () => isCouponLoaded(couponId));
}

/** Loads the coupons once the backend has `given` one. Not every service says which, and then the list has to. */
export function loadNewCoupon(given?: unknown) {
  const [coupon] = onlyRecords([given as UserCoupon], '_id', 'couponInfo')!.flatMap(toValidCoupon);
  if (coupon) addCoupon(coupon);
  const known = new Set(userState.couponsInfo.map(({ _id }) => _id));
  const isThere = () => userState.couponsInfo.some(({ _id }) => !known.has(_id));
  return coupon ? loadUserCoupons() : pollUntil(loadUserCoupons, isThere);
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
