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

/** By level and then by category id, where "total" stands for all categories. */
export type ItemQueues = Record<CategoryLevel, Record<string, ItemIndex[]>>;

export const createEmptyQueues = (): ItemQueues => ({ large: {}, medium: {}, small: {} });

/** The fields of `ItemStore`. Its operations, in the modules beside this one, read and write them here. */
export const itemState = createStore({
  /** Empty until the first load. Shared: the category tabs sort it by the user's weights. */
  categoryTree: byReference<LargeCategory[]>([]),
  currentCategories: writeOnly<{ largeCategoryId?: number }>({}),

  // Recommendations
  /** By the id of the medium category. */
  stateVectors: observedDeeply<Record<string, number[]>>({}),
  /** By the id of the large category, or "total", and then of the medium one. */
  categoryWeights: observedDeeply<Record<string, Record<string, number>>>({}),
  /** Still to be handed out to lists. */
  remainingNormalItemIndices: observedDeeply(createEmptyQueues()),
  alreadyViewedItemIndices: observedDeeply(createEmptyQueues()),
  lastedViewedItemId: byReference<string | null>(null),
  /** The product whose related products have joined a queue last. */
  lastedFastFeedbackItemId: byReference<string | null>(null),
  initialLoadingDataAssetsDone: writeOnly(false),

  // Where the user came from
  /** The list from which the user came. */
  previousIsFrom: byReference<string | null>(null),
  /** Saves a label set by hand from the next change of the route. */
  previousIsFromSettingBlockFlag: byReference(false),
  isFrom: byReference<string | null>(null),
  /** The journey on which purchases earn a service's reward. */
  journeyBlock: byReference<string | null>(null),
  journeyData: writeOnly<unknown>(null),
  /** The farming game's part of an order. */
  itemPayload: observedDeeply<unknown>(null),
  /** The present visit of a product page, and how it ended. */
  visitId: byReference<string | null>(null),
  visitLeftType: byReference<string | null>(null),
  /** A product page is opening: further presses on cards do nothing. */
  isLoadingItemScreen: unobserved(false),

  // What the user saw
  impressionId: observedDeeply(newId()),
  impressionItems: byReference<ImpressionItem[]>([]),
  /** The lists that are in view, each by a key of its own. */
  focusedIsFromList: byReference<string[]>([]),
  sectionViewability: writeOnly<{ componentTypeForSectionList: string; isViewable: boolean }[]>([]),
  debuggingAlertInfo: writeOnly<{ isOn?: boolean; alertMessage?: string }>({}),
  /** What a reward shopping screen showed, for the farming game's page. */
  CPMExposedItemIdList: byReference<string[]>([]),
  visitedDealItemIds: observedDeeply<string[]>([]),
  screenOnFocusMyOrder: writeOnly<unknown>(null),

  // Deals and coupons
  tenMinDealState: observedDeeply<'before' | 'now' | 'after'>('before'),
  loadedBasketDiscountDealNumber: writeOnly(0),
  bigDealInfo: unobserved<BigDeal | null>(null),
  themeDealInfos: observedDeeply<ThemeDeal[]>([]),
  currentFocusedOnThemeDealCategory: writeOnly<unknown[]>([]),
  /** Coupons of the product page in front. */
  itemCouponsInfo: observedDeeply<ItemCoupon[]>([]),
  itemCouponInfoList: userScoped(observedDeeply<ItemCouponOffer[]>([])),
  highDiscountRateCouponItems: userScoped(observedDeeply<ItemCouponOffer[]>([])),
  reviewExperienceItems: observedDeeply<LegacyItem[]>([]),
});

/** A coupon that a seller offers with the product. */
export interface ItemCoupon extends SellerMarketingCoupon {
  /** The user holds as many as allowed. */
  isReceived?: boolean;
}
