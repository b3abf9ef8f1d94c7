/*
 * Loads the coupons of a single product, the pages of coupon offers, the high-discount items and
 * the review experience items, and writes them to `itemState`. For a single product, the offers
 * are combined with the user's claimed coupons, and the result is dropped if another product was
 * requested in the meantime. The paged lists go through `loadPage` and `refetchPages`, which get
 * their reading, writing and fetching functions from a shared description of each list. Offers are
 * refetched only when the stale resume count has changed since the last complete refetch.
 */
import { BackendApis } from '../../net/BackendApis';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { onlyRecords } from '../../net/onlyRecords';
import { appendNewItems } from '../appendNewItems';
import { createStore, unobserved } from '../createStore';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { loadLatest } from '../sync/loadLatest';
import { loadPage, refetchPages } from '../sync/loadPage';
import { getStaleResumeCount } from '../sync/resume';
import { fetchClaimedCoupons } from '../user/coupons';
import { itemState } from './itemState';

/**
 * Set at the start of each `loadCouponInfos` call and compared after the responses arrive. If "A"
 * is requested and then "B", the answer for "A" no longer matches and is discarded.
 */
let lastRequestedItemId = '';

async function fetchItemCoupons(itemId: string, dealType?: string) {
  const response = await (dealType
    ? BackendApis.getCouponInfosForDeal(itemId)
    : BackendApis.getCouponInfos(itemId));
  const claimed = await fetchClaimedCoupons(itemId);
  // If the user has opened another product, the response is stale.
  if (response?.status !== 200 || !claimed || lastRequestedItemId !== itemId) return undefined;

  const countClaimed = (marketingId: string) =>
    claimed.filter(({ couponInfo }) => couponInfo.sellerMarketingId === marketingId).length;
  // If the response holds no usable list, the result is an empty array. `undefined` is kept for
  // stale or failed requests.
  return (onlyRecords(response.data, '_id', 'couponInfo.value') ?? [])
    .filter(({ couponInfo }) => couponInfo.onGoing)
    .map((coupon) => ({
      ...coupon,
      // A deal's coupon can be received only once.
      isReceived:
        countClaimed(coupon._id) >= (dealType ? 1 : (coupon.couponInfo.userDownloadCap ?? 1)),
    }));
}

export async function loadCouponInfos(itemId: string, dealType?: string) {
  // Must come before the early return: even a deal type that loads nothing here makes pending
  // responses for another product stale.
  lastRequestedItemId = itemId;
  if (dealType === 'reviewExperience' || dealType === 'sampleExperienceItems') return;
  await loadLatest(
    () => itemState.itemCouponsInfo,
    () => fetchItemCoupons(itemId, dealType),
    itemState.setItemCouponsInfo,
  );
}

const itemIdOf = ({ itemId }: ItemCouponOffer) => itemId;
const offersOf = (request: Parameters<typeof recordsIfSameSession<ItemCouponOffer>>[0]) =>
  recordsIfSameSession(request, '_id', 'itemId', 'itemTitle', 'couponInfo.value');

/**
 * Used for loading and for refetching, so both apply the same field checks and the same key.
 */
const offerPages = {
  read: () => itemState.itemCouponInfoList,
  write: itemState.setItemCouponInfoList,
  fetchPage: (start: number) => offersOf(BackendApis.getItemCouponInfoList(start)),
  keyOf: itemIdOf,
};

/**
 * Loads a page of coupon offers. Calls `onEmpty` with 0 at the end of the list, and with `undefined` after a failure.
 */
export async function loadItemCouponInfoList(
  loadedItemsNum: number,
  onEmpty: (length?: number) => void = () => {},
): Promise<{ status: 201 } | { status: 200; data: ItemCouponOffer[] }> {
  const added = await loadPage(loadedItemsNum, offerPages);
  if (!added?.length) {
    onEmpty(added?.length);
    return { status: 201 };
  }
  // `data` is the list in the store, not just the page in `added`.
  return { status: 200, data: itemState.itemCouponInfoList };
}

export async function loadHighDiscountRateCouponItems() {
  const page = await offersOf(BackendApis.getHighDiscountRateCouponItems());
  if (page)
    itemState.setHighDiscountRateCouponItems(
      appendNewItems(itemState.highDiscountRateCouponItems, page, itemIdOf),
    );
}

/**
 * Holds the resume count of the last complete refetch. With the initial 0, nothing is refetched as
 * long as `getStaleResumeCount` returns 0.
 */
const lastRefetch = createStore({
  staleResumeCount: unobserved(0),
});

/** After a long time in the background, refetches the loaded offers. Returns whether the offers are up to date. */
export async function refetchStaleCouponOffers(): Promise<boolean> {
  const resumeCount = getStaleResumeCount();
  if (resumeCount === lastRefetch.staleResumeCount) return true;
  const hasHighDiscountItems = itemState.highDiscountRateCouponItems.length > 0;
  // A high-discount list that is still empty isn't requested. The `[]` in its place is truthy, so
  // it doesn't count as a failure below.
  const [highDiscountItems, isRefetched] = await Promise.all([
    hasHighDiscountItems ? offersOf(BackendApis.getHighDiscountRateCouponItems()) : [],
    refetchPages(offerPages),
  ]);
  if (highDiscountItems) itemState.setHighDiscountRateCouponItems(highDiscountItems);
  if (!highDiscountItems || !isRefetched) return false;
  // Stored only after both parts succeed, so a failure makes the next call try again. The count
  // was read before the requests, so a change during them leads to another refetch.
  lastRefetch.setStaleResumeCount(resumeCount);
  return true;
}

const experiencePages = {
  read: () => itemState.reviewExperienceItems,
  write: itemState.setReviewExperienceItems,
  fetchPage: (start: number) => recordsIfSameSession(BackendApis.loadReviewExperienceItems(start)),
};

/** Returns whether the page could be loaded. */
export const loadReviewExperienceItems = async (loadedItemsNum: number) =>
  (await loadPage(loadedItemsNum, experiencePages)) !== undefined;
export const refetchReviewExperienceItems = () => refetchPages(experiencePages);
