/*
 * Reads the category tree, product recommendations and the `/pricelab` data for alternative items.
 * Several recommendation calls return catalog numbers instead of products, while the top items of
 * a category arrive as `LegacyItem` records. The three shared clients use the same backend and
 * differ in their headers, and one call builds its own client for another backend. Methods pass on
 * the client's response as it is, except `getRelatedSkuOrderings`, which reduces the result of
 * `getRelatedSkuWithAd` to a simple success or failure.
 */
import { AppConfig } from '../../config/AppConfig';
import type { LegacyItem } from '../records/LegacyItem';
import { createServiceClient, jsonHeader, noCache, type ServiceResponse } from '../service';

const { postQuery, get, post } = createServiceClient('backendUrl');
const uncached = createServiceClient('backendUrl', noCache);
const json = createServiceClient('backendUrl', jsonHeader);

export interface MediumCategory {
  _id: number;
  mediumCategoryNames: { kr: string };
  mediumCategoryImageUri?: string;
  smallCategories: unknown[];
}

/**
 * Top level of the tree: large categories hold medium ones, which hold small ones. Only the large
 * level declares an English name besides the Korean one.
 */
export interface LargeCategory {
  _id: number;
  largeCategoryNames: { kr: string; en: string };
  mediumCategories: MediumCategory[];
}

/** A product's number in the catalog. `ad: 1` marks an advertised product. */
export type ItemIndex = number | string | { ad: number; index: number | string };

/** The app ignores a response for another category than the requested one. */
interface RelatedItems extends ServiceResponse<ItemIndex[]> {
  categoryType: string;
  categoryId: number | string;
}

export interface AlternativeItemInfo {
  title: string;
  itemName: string;
  itemImageUri: string;
  discountRate: number;
}

export const recommendations = {
  getTotalCategoryTree: () => uncached.get<LargeCategory[]>('/items/categories/trees'),
  // The condition is an object, so it travels as JSON text in one parameter: `{ largeCategoryId: 7
  // }` becomes `{"largeCategoryId":7}`.
  getCategoryTopItems: (categoryCondition: { largeCategoryId: number }) =>
    get<LegacyItem[]>('/items/categories/top-skus', {
      categoryCondition: JSON.stringify(categoryCondition),
      codePushVersion: AppConfig.codePushVersion,
    }),

  // The arguments are positional and many neighbours share a type, so the compiler won't notice a
  // swap. Pass `undefined` to skip one; `returnItemsInfo` then still goes out as `false`.
  getRecommendSkusFromRecServer: (
    c1: number | string | null,
    c2: number | string | null,
    enteringComponent?: string,
    isFrom?: string,
    initialComponent?: string,
    journeyBlock?: string | null,
    returnItemsInfo = false,
    alreadyViewedItemIndices?: readonly ItemIndex[],
    adType?: string | null,
    grovioCpcViewedItemIds?: readonly string[],
  ) =>
    postQuery<ItemIndex[]>('/items/recommend-skus/lgbm', {
      c1,
      c2,
      enteringComponent,
      isFrom,
      initialComponent,
      journeyBlock,
      returnItemsInfo,
      alreadyViewedItemIndices,
      adType,
      grovioCpcViewedItemIds,
    }),
  // `URLSearchParams` takes text values, so a numeric `categoryId` such as 12 is turned into "12"
  // first.
  getRelatedSkuWithFastFeedback: (
    itemId: string,
    isFrom: string,
    categoryType: string,
    categoryId: number | string,
  ) =>
    get<never, RelatedItems>(
      '/items/related-item-recommend-skus/fast-feedback',
      new URLSearchParams({ itemId, isFrom, categoryType, categoryId: String(categoryId) }),
    ),
  // `initialComponent` needs a default because `URLSearchParams` would write a missing value as
  // the text "undefined".
  getRelatedSkuWithAd: (itemId: string, isFrom: string, initialComponent = '') =>
    get<ItemIndex[]>(
      '/items/related-item-recommend-skus',
      new URLSearchParams({ itemId, isFrom, initialComponent }),
    ),
  /** The endpoint returns status 201 for a success. */
  async getRelatedSkuOrderings(
    itemId: string,
    isFrom: string,
  ): Promise<{ status: 200 | 400; data?: ItemIndex[] }> {
    const response = await recommendations.getRelatedSkuWithAd(itemId, isFrom);
    // A 201 with a list becomes status 200 with that list. Another status, or no response at all,
    // becomes 400 without `data`, so callers can't tell these failures apart.
    return response?.status === 201 ? { status: 200, data: response.data } : { status: 400 };
  },

  getAlternativeItems: () => get<AlternativeItemInfo>('/pricelab/alternative-items'),
  viewAlternativeItem: () => post('/pricelab/alternative-items'),
  // The id becomes a path segment, so it is encoded: "a/b" is sent as "a%2Fb" and can't add a
  // segment.
  addCartItem: (itemId: string) => json.post(`/pricelab/cart/${encodeURIComponent(itemId)}`),
  getBeautyRecommendationCondition: (userId: string) =>
    get<boolean>('/pricelab/is-ai-beauty-user', { userId }),
  getFashionRecommendationCondition: (userId: string) =>
    get<boolean>('/pricelab/is-ai-fashion-user', { userId }),
  // Unlike the two conditions above, this one is answered by the strategy backend, so it can't use
  // the shared clients.
  getApplianceRecommendationCondition: (userId: string) =>
    createServiceClient('strategyBackendUrl').get<boolean>('/appliance/activated', { userId }),
};
