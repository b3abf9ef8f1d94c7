import { BackendApis } from '../../net/BackendApis';
import type { CouponGift } from '../../net/endpoints/coupons';
import { onlyRecords } from '../../net/onlyRecords';
import type { UserCoupon } from '../../net/records/UserCoupon';
import { appendNew } from '../appendNew';
import { askUntil } from '../askUntil';
import { forThisSession } from '../forThisSession';
import { keepAsking } from '../keepAsking';
import { createOwnWord } from '../ownWord';
import { recordsOf } from '../recordsOf';
import { takeNewest } from '../takeNewest';
import { receivedCoupons } from './couponsInfo';
import { userState } from './userState';

/** What takes off less than nothing, or nobody knows how much, would raise the price or leave none. */
const withValue = (coupon: UserCoupon): UserCoupon | [] => {
  const value = Number(coupon.couponInfo.value);
  return value >= 0 ? { ...coupon, couponInfo: { ...coupon.couponInfo, value } } : [];
};

const ownCoupons = createOwnWord<UserCoupon[]>();

async function askForCoupons() {
  const askedAt = performance.now();
  const coupons = await recordsOf(BackendApis.getUserCoupons(), 'couponInfo');
  return coupons && ownCoupons.heed(coupons.flatMap(withValue), askedAt);
}

export const loadUserCoupons = keepAsking(async (): Promise<UserCoupon[] | undefined> => {
  const haveCome = await takeNewest(receivedCoupons, askForCoupons, userState.setCouponsInfo);
  return haveCome ? userState.couponsInfo : undefined;
});

/** What the user has got of the coupons that its seller gives off a product. */
export async function askForClaimed(itemId: string): Promise<UserCoupon[] | undefined> {
  const askedAt = performance.now();
  const answer = await forThisSession(BackendApis.getSellerItemCouponInfo(itemId));
  if (answer?.status !== 200) return undefined;
  return ownCoupons.heed(onlyRecords(answer.data, 'couponInfo') ?? [], askedAt);
}

/** Adds a coupon that the backend has just issued, unless a load has brought it already. */
export function keepCoupon(coupon: UserCoupon) {
  const held = receivedCoupons();
  const coupons = appendNew(held, [coupon]);
  ownCoupons.note(held, coupons);
  userState.setCouponsInfo(coupons);
}

/** Until the backend tells the time. */
const usedNow = 'now';
const used = (_id: string, usedAt?: string) => [{ _id, usedAt } as UserCoupon];

/** No price that the buyer reads from now on counts with it, whatever the backend answers: it may have heard before. */
export function dropCoupon(couponId: string, tell: (couponId: string) => Promise<unknown>) {
  userState.setCouponsInfo(receivedCoupons().filter(({ _id }) => _id !== couponId));
  ownCoupons.note(used(couponId), used(couponId, usedNow));
  return tell(couponId);
}
export const spendCoupon = (couponId: string) =>
  dropCoupon(couponId, BackendApis.deleteUsedUserCoupon);

const holds = (couponId: string) => userState.couponsInfo.some(({ _id }) => _id === couponId);

/** Another phone may have spent it: an order with it was refused. */
export const doubtCoupon = ownCoupons.doubt;

/** With a cancelled order comes back what it was paid with. */
export function takeBackCoupon(couponId: string) {
  ownCoupons.note(used(couponId, usedNow), used(couponId));
  return askUntil(loadUserCoupons, () => holds(couponId));
}

/** Loads the coupons once the backend has `given` one. Not every service says which, and then the list has to. */
export function loadNewCoupon(given?: unknown) {
  const [coupon] = onlyRecords([given as UserCoupon], '_id', 'couponInfo')!.flatMap(withValue);
  if (coupon) keepCoupon(coupon);
  const known = new Set(userState.couponsInfo.map(({ _id }) => _id));
  const isThere = () => userState.couponsInfo.some(({ _id }) => !known.has(_id));
  return coupon ? loadUserCoupons() : askUntil(loadUserCoupons, isThere);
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
