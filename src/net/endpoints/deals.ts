/*
 * Loads the product lists of the various deals, along with deal times, coupon offers and the
 * user's deal status. Lists are paged in three ways. Some methods take only the number of loaded
 * products, and some also want the indexes from the first response. Others first load all indices
 * and then request the products for a part of them. `toItemPage` gives two of the lists a common
 * shape with `nextPage`, so callers can page without checking for an empty response.
 */
import { AppConfig } from '../../config/AppConfig';
import { briefTimeoutMs } from '../../platform/safeTimeOut';
import type { LegacyItem } from '../records/LegacyItem';
import type { CouponInfo } from '../records/UserCoupon';
import { createServiceClient, jsonHeader, type ServiceResponse, withQuery } from '../service';

const { postQuery, get, put } = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);
/** Has a short timeout, because the screen's main list waits for these responses. */
const withShortTimeout = createServiceClient('backendUrl', { timeoutMs: briefTimeoutMs });

export interface BigDeal {
  dealType: string;
  isCatalogAllowed?: boolean;
  dealTagInfo?: { title: string; backgroundColor: string; fontColor: string };
}

export interface ThemeDeal {
  themeDealLargeCategory: string;
  themeDealMediumCategories: { categoryItems: string[] }[];
}

/**
 * There are two time ranges, one for the morning and one for the afternoon. The times are plain
 * strings, so parse them before comparing them with a clock.
 */
export interface TenMinDealTimeInfo {
  startTimeAM: string;
  endTimeAM: string;
  startTimePM: string;
  endTimePM: string;
}

/** An entry from `getWinnerItemIndices`. Pass it unchanged to `getWinnerItemInfo`, which loads the product. */
export interface WinnerIndex {
  itemWinnerItemId: string;
  price?: number;
  [member: string]: unknown;
}

/**
 * A product together with the coupon offered for it. `issueSellerItemCoupon` in `coupons.ts` needs
 * the `sellerMarketingId`.
 */
export interface ItemCouponOffer extends LegacyItem {
  sellerMarketingId: string;
  couponInfo: CouponInfo & { totalIssuingCoupon?: number };
  downloadedCouponsNum?: number;
  isReceived?: boolean;
}

/** Requests for further pages need the `itemIndexes` from the first response. */
interface OrderedItems extends ServiceResponse<LegacyItem[]> {
  /**
   * Goes back to the backend as the parameter `indexes`. `getDealItemsV3` uses the name
   * `itemIndices` instead, both in its request and in its response.
   */
  itemIndexes?: number[];
}

interface ItemPage {
  status?: number;
  data: LegacyItem[];
  /** The `loadNum` of the next page. `undefined` at the end. */
  nextPage?: number;
}

/** A `null` response means that there are no products. */
async function toItemPage(request: Promise<ItemPage | null | undefined>): Promise<ItemPage> {
  const page = await request;
  // `null` becomes `{ status: 200, data: [] }`, a successful empty page. `undefined` becomes `{
  // data: [] }` without a status, because spreading `false` adds nothing, so callers can tell the
  // two apart. Neither has a `nextPage`, which ends the paging.
  return page ?? { ...(page === null && { status: 200 }), data: [] };
}

/** To get the next page, most methods need the number of products that are already loaded. */
export const deals = {
  // `indexes` is sent as JSON text in the query: `[3, 8]` becomes `[3,8]` in one parameter. The
  // first request can use the defaults; later ones pass the new `loadedItemsNum` and the
  // `itemIndexes` received at first.
  getTimeDealItems: (
    dealType = 'timeDeal',
    loadedItemsNum = 0,
    later = false,
    categoryId = -1,
    priceUpperLimit = 0,
    indexes: readonly number[] = [],
  ) =>
    get<never, OrderedItems>('/items/deal-items-v2', {
      dealType,
      loadedItemsNum,
      later,
      categoryId,
      priceUpperLimit,
      indexes: JSON.stringify(indexes),
    }),
  // Here `itemIndices` is passed as an array, not as JSON text as in `getTimeDealItems`. The
  // response can have `itemIndices` next to `data`.
  getDealItemsV3: (
    dealType: string,
    loadNum: number,
    displayVersion?: string | number | null,
    itemIndices: readonly (number | string)[] = [],
    condition?: unknown,
  ) =>
    postQuery<never, ServiceResponse<LegacyItem[]> & { itemIndices?: (number | string)[] }>(
      '/items/deal-items-v3',
      { dealType, loadNum, displayVersion, itemIndices, condition },
    ),
  getDealItemsIndices: (dealTypes: readonly string[] = []) =>
    get<{ dealType: string; itemIndices: (number | string)[] }[]>('/items/v1/deal-items-indices', {
      dealTypes: JSON.stringify(dealTypes),
    }),
  getDealItemsByType: (dealType = '', loadedLength = 0) =>
    get<LegacyItem[]>('/items/deal-item-by-type', { dealType, loadedLength }),
  getVisitedTimeDealItemsV2: (loadedItemsNum: number) =>
    withShortTimeout.get<LegacyItem[]>('/items/visited-deal-items-v2', { loadedItemsNum }),
  getTenMinDealStartTime: () => json.get<TenMinDealTimeInfo>('/items/ten-min-deal-time'),
  // Takes two separate counts, `loadedItemsNum` first and `loadedCount` last. Both are numbers, so
  // a mix-up compiles.
  getTimeDealItemsForGrovioHarvest: (
    loadedItemsNum: number,
    categoryId: number,
    priceUpperLimit: number,
    indexes: readonly number[] = [],
    loadedCount = 0,
  ) =>
    get<never, OrderedItems>('/items/grovio-harvest-items', {
      loadedItemsNum,
      categoryId,
      priceUpperLimit,
      indexes: JSON.stringify(indexes),
      loadedCount,
    }),
  /** Without a session, the request uses an access token from `AppConfig`. */
  getHalfDealItems: () =>
    createServiceClient('backendUrl', {
      headers: { 'x-access-token': AppConfig.halfDayDealAccessToken },
    }).get<LegacyItem[]>('/items/deals/half-day-deal'),

  getRandomDealInfo: () => get<object[]>('/users/random-deal-info'),
  getBigDealInfo: () => get<BigDeal[]>('/items/get-big-deal-info'),

  getBrandDealItems: (loadedItemsNum = 0) =>
    get<LegacyItem[]>('/items/brand-deal-items', { loadedItemsNum }),
  getNewBrandDealItems: ({
    itemId = '',
    loadNum = 0,
    dealTypes = [],
    isFrom = '',
    enteringComponent = '',
  }: {
    itemId?: string;
    loadNum?: number;
    dealTypes?: readonly string[];
    isFrom?: string;
    enteringComponent?: string;
  } = {}) => {
    const searchParams = new URLSearchParams();
    // Optional parameters are added only if they have a value. Note that `itemId` is called `id`
    // in the query.
    if (itemId) searchParams.set('id', itemId);
    // Set without a condition, because 0 is a valid count for the first page and a check like the
    // one above would drop it.
    searchParams.set('loadedItemsNum', String(loadNum));
    // `join()` separates with commas, so `['a', 'b']` is sent as `a,b`. `getDealItemsIndices`
    // sends its `dealTypes` as JSON instead, so the two formats can't be exchanged.
    if (dealTypes.length) searchParams.set('dealTypes', dealTypes.join());
    if (isFrom) searchParams.set('isFrom', isFrom);
    if (enteringComponent) searchParams.set('enteringComponent', enteringComponent);
    return toItemPage(get<never, ItemPage>('/items/brand/new-brand-deal-items', searchParams));
  },
  // Pass the `nextPage` of the last result as `loadNum`. Unlike `getNewBrandDealItems`, this
  // request contains the `id` parameter even if the caller gives none.
  getMainBannerAdItems: ({ id = '', loadNum = 0 }: { id?: string; loadNum?: number } = {}) =>
    toItemPage(
      get<never, ItemPage>(
        '/items/main-banner-ad-items',
        new URLSearchParams({ id, loadedItemsNum: String(loadNum) }),
      ),
    ),

  getCashbackDealItems: (loadedItemsNum: number) =>
    get<LegacyItem[]>('/items/cashback-deal-items', { loadedItemsNum }),
  // `skip` and `total` are next to `data` in the response, which is why the whole response type is
  // given.
  getCheckInDealItems: (loadedItemsNum: number) =>
    get<never, ServiceResponse<LegacyItem[]> & { skip?: number; total?: number }>(
      '/items/check-in-deal-items',
      { loadedItemsNum },
    ),

  // First load the indices, then the products page by page.
  getFastArrivalItemIndices: () => get<{ index: number }[]>('/items/fast-arrival-items/index'),
  // Wants plain numbers, but `getFastArrivalItemIndices` returns objects. Convert `[{ index: 4 },
  // { index: 9 }]` to `[4, 9]` first. The winner items differ: there the objects themselves are
  // passed on.
  getFastArrivalItemData: (itemIndices: readonly number[]) =>
    postQuery<LegacyItem[]>('/items/fast-arrival-items/data', { itemIndices }),
  getWinnerItemIndices: () => get<WinnerIndex[]>('/items/winner-items/index'),
  getWinnerItemInfo: (itemIndices: readonly WinnerIndex[]) =>
    postQuery<LegacyItem[]>('/items/winner-items/data', { itemIndices }),
  /** Returns the product's id. */
  getWinnerDealItem: (winnerId: string) =>
    get<string>('/items/current-winning-item/index', { winnerId }),

  getLowestPriceDealItems: (loadedItemsNum: number, indexes: readonly number[] = []) =>
    get<never, OrderedItems>('/items/lowest-price-deal-items', {
      loadedItemsNum,
      indexes: JSON.stringify(indexes),
    }),
  getNewDealItems: (filter: unknown) =>
    postQuery<LegacyItem[]>('/items/new-deal-items', { filter }),
  getThemeDealInfos: () => get<ThemeDeal[]>('/items/ongoing-theme-deal-infos'),
  getCheaperChoiceItemData: () => get<LegacyItem[]>('/items/price-lab/cheaper-choice'),
  getViralItemIds: () => get<string[]>('/items/new-year-24-deal-viral-item-ids'),

  getReviewEventItems: (loadedItemsNum: number, couponValue: number) =>
    get<LegacyItem[]>('/items/review-event-skus', {
      loadedItemsNum,
      couponValue,
      codePushVersion: AppConfig.codePushVersion,
    }),
  loadReviewExperienceItems: (loadedItemsNum: number) =>
    get<LegacyItem[]>('/items/review-experience-items', { loadedItemsNum }),
  getHighDiscountRateCouponItems: () =>
    withShortTimeout.get<ItemCouponOffer[]>(
      '/items/coupon-marketing/highDiscountRateCouponItemsV2',
    ),
  getItemCouponInfoList: (loadedItemsNum: number) =>
    get<ItemCouponOffer[]>('/items/coupon-marketing/itemInfoListV2', { loadedItemsNum }),

  // `dealAuth` can be missing and can have several entries, so look for the one with the right
  // `dealType` before reading `endedAt`.
  getUserDealStatus: (dealType: string, hours = 2) =>
    get<{ dealAuth?: { dealType: string; endedAt: string }[] }>('/users/deal/status', {
      dealType,
      hours,
    }),
  // Sends the same values in the query and in the body. With the default, `hours` is 2 in both,
  // and a new parameter has to be added in both places to keep them equal.
  updateUserDealStatus: (dealType: string, hours = 2) =>
    put(withQuery('/users/deal/status', { dealType, hours }), { dealType, hours }),
};
