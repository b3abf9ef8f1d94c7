import { BackendApis } from '../../net/BackendApis';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { onlyRecords } from '../../net/onlyRecords';
import { addPage } from '../addPage';
import { appendNew } from '../appendNew';
import { forThisSession } from '../forThisSession';
import { recordsOf } from '../recordsOf';
import { takeNewest } from '../takeNewest';
import { itemState } from './itemState';

/** The product whose coupons are wanted: there may be a page for another one in front when the answer comes. */
let wantedItemId = '';

async function askForCoupons(itemId: string, dealType?: string) {
  const offered = await (dealType
    ? BackendApis.getCouponInfosForDeal(itemId)
    : BackendApis.getCouponInfos(itemId));
  const held = await forThisSession(BackendApis.getSellerItemCouponInfo(itemId));
  if (offered?.status !== 200 || held?.status !== 200 || wantedItemId !== itemId) return undefined;

  const heldNumber = (marketingId: string) =>
    (onlyRecords(held.data, 'couponInfo') ?? []).filter(
      ({ couponInfo }) => couponInfo.sellerMarketingId === marketingId,
    ).length;
  return (onlyRecords(offered.data, 'couponInfo') ?? [])
    .filter(({ couponInfo }) => couponInfo.onGoing)
    .map((coupon) => ({
      ...coupon,
      // A deal's coupon is given once, a seller's as often as the seller likes.
      isReceived:
        heldNumber(coupon._id) >= (dealType ? 1 : (coupon.couponInfo.userDownloadCap ?? 1)),
    }));
}

/** Loads the coupons that can be had on a product's page. */
export async function loadCouponInfos(itemId: string, dealType?: string) {
  wantedItemId = itemId;
  if (dealType === 'reviewExperience' || dealType === 'sampleExperienceItems') return;
  await takeNewest(
    () => itemState.itemCouponsInfo,
    () => askForCoupons(itemId, dealType),
    itemState.setItemCouponsInfo,
  );
}

const itemIdOf = ({ itemId }: ItemCouponOffer) => itemId;
const offersOf = (request: Parameters<typeof recordsOf<ItemCouponOffer>>[0]) =>
  recordsOf(request, 'itemId', 'couponInfo');

/** Loads a page of products with coupons. `onEmpty` hears the number of entries when none came. */
export async function loadItemCouponInfoList(
  loadedItemsNum: number,
  onEmpty: (length?: number) => void = () => {},
): Promise<{ status: 201 } | { status: 200; data: ItemCouponOffer[] }> {
  const added = await addPage(loadedItemsNum, {
    read: () => itemState.itemCouponInfoList,
    write: itemState.setItemCouponInfoList,
    ask: (start) => offersOf(BackendApis.getItemCouponInfoList(start)),
    keyOf: itemIdOf,
  });
  if (!added?.length) {
    onEmpty(added?.length);
    return { status: 201 };
  }
  return { status: 200, data: itemState.itemCouponInfoList };
}

export async function loadHighDiscountRateCouponItems() {
  const page = await offersOf(BackendApis.getHighDiscountRateCouponItems());
  if (page)
    itemState.setHighDiscountRateCouponItems(
      appendNew(itemState.highDiscountRateCouponItems, page, itemIdOf),
    );
}

/** Gives whether the page came. */
export async function loadReviewExperienceItems(loadedItemsNum: number) {
  const added = await addPage(loadedItemsNum, {
    read: () => itemState.reviewExperienceItems,
    write: itemState.setReviewExperienceItems,
    ask: (start) => recordsOf(BackendApis.loadReviewExperienceItems(start)),
  });
  return added !== undefined;
}
