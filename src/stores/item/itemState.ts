import type { BigDeal, ItemCouponOffer, ThemeDeal } from '../../net/endpoints/deals';
import type { SellerMarketingCoupon } from '../../net/endpoints/items';
import type { ItemIndex, LargeCategory } from '../../net/endpoints/recommendations';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { newId } from '../../platform/newId';
import {
  byReference,
  createStore,
  observedDeeply,
  unobserved,
  userScoped,
  writeOnly,
} from '../createStore';
import type { ImpressionItem } from '../ImpressionItem';

export type CategoryLevel = 'large' | 'medium' | 'small';

/** "total" stands for all categories. */
export type ItemQueues = Record<CategoryLevel, Record<string, ItemIndex[]>>;

export const createEmptyQueues = (): ItemQueues => ({ large: {}, medium: {}, small: {} });

/** The fields of `ItemStore`. Its methods are in the modules beside this one. */
export const itemState = createStore({
  /** `useSortCategoryTree` can change the order of this list. */
  categoryTree: byReference<LargeCategory[]>([]),
  currentCategories: writeOnly<{ largeCategoryId?: number }>({}),

  /** By medium category id. */
  stateVectors: observedDeeply<Record<string, number[]>>({}),
  /** Keyed by large category id or "total", then by medium category id. */
  categoryWeights: observedDeeply<Record<string, Record<string, number>>>({}),
  /** Recommended products to show next. */
  remainingNormalItemIndices: observedDeeply(createEmptyQueues()),
  alreadyViewedItemIndices: observedDeeply(createEmptyQueues()),
  lastedViewedItemId: byReference<string | null>(null),
  /** The product for which related products were last requested. */
  lastedFastFeedbackItemId: byReference<string | null>(null),
  initialLoadingDataAssetsDone: writeOnly(false),

  /** The list that the user saw before the current list. */
  previousIsFrom: byReference<string | null>(null),
  previousIsFromSettingBlockFlag: byReference(false),
  isFrom: byReference<string | null>(null),
  /** The mini-service, event or list in which the user began to shop. */
  journeyBlock: byReference<string | null>(null),
  journeyData: writeOnly<unknown>(null),
  /** The farming game's data for an order. */
  itemPayload: observedDeeply<unknown>(null),
  /** The backend's id of the current visit to a product page. */
  visitId: byReference<string | null>(null),
  visitLeftType: byReference<string | null>(null),
  /** While `true`, `openLegacyItem` and `ItemSummaryComponent` ignore taps. */
  isLoadingItemScreen: unobserved(false),

  impressionId: observedDeeply(newId()),
  impressionItems: byReference<ImpressionItem[]>([]),
  /** Keys of the lists that are in view. */
  focusedIsFromList: byReference<string[]>([]),
  sectionViewability: writeOnly<{ componentTypeForSectionList: string; isViewable: boolean }[]>([]),
  debuggingAlertInfo: writeOnly<{ isOn?: boolean; alertMessage?: string }>({}),
  /** Advertised products that the user saw on `GrovioCPMPurchaseScreen`. */
  CPMExposedItemIdList: byReference<string[]>([]),
  visitedDealItemIds: observedDeeply<string[]>([]),
  screenOnFocusMyOrder: writeOnly<unknown>(null),

  tenMinDealState: observedDeeply<'before' | 'now' | 'after'>('before'),
  loadedBasketDiscountDealNumber: writeOnly(0),
  bigDealInfo: unobserved<BigDeal | null>(null),
  themeDealInfos: observedDeeply<ThemeDeal[]>([]),
  currentFocusedOnThemeDealCategory: writeOnly<unknown[]>([]),
  /** Coupons of the focused product page. */
  itemCouponsInfo: observedDeeply<ItemCoupon[]>([]),
  itemCouponInfoList: userScoped(observedDeeply<ItemCouponOffer[]>([])),
  highDiscountRateCouponItems: userScoped(observedDeeply<ItemCouponOffer[]>([])),
  reviewExperienceItems: observedDeeply<LegacyItem[]>([]),
});

/** A coupon that a seller offers with the product. */
export interface ItemCoupon extends SellerMarketingCoupon {
  /** Whether the user has reached the limit of this coupon. */
  isReceived?: boolean;
}
