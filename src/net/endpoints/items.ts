/*
 * Reads product data, stock and seller coupons from the main backend, and reports sold quantities
 * back to it. The result has two shapes: some functions unwrap the response with `dataOf`, the
 * others return the client's response unchanged, so check which one applies before replacing one
 * lookup with another. Several lookups also send `AppConfig.codePushVersion`, which is read at the
 * time of the call and not when the module loads.
 */
import { AppConfig } from '../../config/AppConfig';
import type { LegacyItem } from '../records/LegacyItem';
import type { OptionsInfo, SelectedOption } from '../records/Order';
import type { CouponInfo } from '../records/UserCoupon';
import { createServiceClient, dataOf, jsonHeader } from '../service';
import type { ItemIndex } from './recommendations';

const { postQuery, get, put } = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);

export interface Stock {
  soldOut: boolean;
  /** When the options last changed. */
  updatedAt?: string;
  /**
   * Even when this object is present, each of its members can be missing.
   */
  optionsInfo?: Partial<OptionsInfo>;
}

export interface SellerMarketingCoupon {
  _id: string;
  sellerId?: string;
  couponInfo: CouponInfo & {
    onGoing?: boolean;
    userDownloadCap?: number;
    startAt?: string;
    endAt?: string;
    /** Hours until a claimed coupon expires. */
    expirationPeriod?: number;
  };
  /** `type` is a `CouponType`. */
  condition?: { type?: string };
}

export const items = {
  // Takes named options, because four of them are optional strings that would be easy to mix up by
  // position. Only `itemId` becomes part of the path, and it is encoded so that a slash in it
  // cannot change the route.
  getItemInfoV2: ({
    itemId,
    type = '',
    itemWinnerId = '',
    generalOptionId = '',
    unitOptionId = '',
  }: {
    itemId: string;
    type?: string;
    itemWinnerId?: string;
    generalOptionId?: string;
    unitOptionId?: string;
  }) =>
    dataOf(
      get<LegacyItem>(`/items/v2/${encodeURIComponent(itemId)}`, {
        type,
        codePushVersion: AppConfig.codePushVersion,
        itemWinnerId,
        generalOptionId,
        unitOptionId,
      }),
    ),
  getItemsInfo: (itemIds: readonly string[]) =>
    dataOf(
      postQuery<LegacyItem[]>('/items/info-requests', {
        itemIds,
        codePushVersion: AppConfig.codePushVersion,
      }),
    ),
  // Returns the whole response, whereas `getItemsInfo` returns only its data. The filter is on
  // unless the caller turns it off, and since it is the last positional argument, that takes
  // `(indices, undefined, undefined, undefined, false)`.
  getItemsInfoByItemIndices: (
    itemIndices: readonly ItemIndex[],
    enteringComponent = '',
    query = '',
    isFrom = '',
    removeInappropriate = true,
  ) =>
    postQuery<LegacyItem[]>('/items/info-requests/item-indices', {
      itemIndices,
      enteringComponent,
      query,
      isFrom,
      removeInappropriate,
      codePushVersion: AppConfig.codePushVersion,
    }),
  getItemIndiciesByItemIds: (itemIds: readonly string[]) =>
    get<number[]>('/items/get-item-indicies-by-itemIds', { itemIds }),
  getItemCategoryInfo: (itemId: string) =>
    get<{ categoryInfo: { largeCategoryId: number; mediumCategoryId: number } }>(
      '/items/category-info',
      { itemId },
    ),

  // The bidding info is an object, so it is turned into text to fit into one query parameter. If
  // it is omitted, the parameter is the text "{}".
  checkItemSoldOut: (itemId: string, dealType = '', guerrillaBiddingInfo: object = {}) =>
    get<Stock>('/items/sold-out', {
      itemId,
      dealType,
      guerrillaBiddingInfo: JSON.stringify(guerrillaBiddingInfo),
    }),
  updateDealOptionsInfoStockNumber: (
    itemId: string,
    quantity: number,
    selectedOption: SelectedOption,
  ) => put('/items/update-deal-options-info-stock-number', { itemId, quantity, selectedOption }),
  getCouponInfos: (itemId: string) =>
    json.get<SellerMarketingCoupon[]>('/items/seller-marketing/coupon-marketing/infoV2', {
      itemId,
    }),
  // Has the same argument and result type as `getCouponInfos` but another path, so the compiler
  // does not notice if the two are confused.
  getCouponInfosForDeal: (itemId: string) =>
    json.get<SellerMarketingCoupon[]>('/items/seller-marketing/coupon-marketing/deal-coupons', {
      itemId,
    }),
  /** Returns whether a partner company, such as KakaoPay, currently pays a part of the price. */
  getExternalSupportPriceLimit: (supportCompany: string) =>
    get<boolean>('/items/external-support-open', { supportCompany }),

  /** Returns the id of the real product for a crop of the farming game. */
  getGrovioItemId: (itemType: string, isLastHarvestPurchase: boolean, itemPrice: number | null) =>
    get<string>('/items/grovio-item-id', { itemType, isLastHarvestPurchase, itemPrice }),
};
