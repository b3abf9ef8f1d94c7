import { fresh, service } from '../service';

const { get, post } = service('backendUrl');

export interface MediumCategory {
  _id: number;
  mediumCategoryNames: { kr: string };
  mediumCategoryImageUri?: string;
  smallCategories: unknown[];
}

/** The category tree is a list of these. */
export interface LargeCategory {
  _id: number;
  largeCategoryNames: { kr: string; en: string };
  mediumCategories: MediumCategory[];
}

/** A product in a recommended list, by its number in the catalogue; `ad` marks lists mixed with advertising. */
export type ItemIndex = number | string | { ad: number; index: number | string };

export const recommendations = {
  getTotalCategoryTree: () =>
    service('backendUrl', fresh).get<LargeCategory[]>('/items/categories/trees'),
  getRecommendSkusFromRecServer: (
    c1: number | null,
    c2: number | null,
    enteringComponent: string,
    isFrom: string,
    initialComponent: string,
    journeyBlock: string,
    returnItemsInfo = false,
    alreadyViewedItemIndices?: readonly (number | string)[],
    adType?: string,
    grovioCpcViewedItemIds?: readonly string[],
  ) =>
    post<ItemIndex[]>('/items/recommend-skus/lgbm', {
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
  getRelatedSkuWithFastFeedback: (
    itemId: string,
    isFrom: string,
    categoryType: string,
    categoryId: number | string,
  ) =>
    get<ItemIndex[], { categoryType: string; categoryId: number | string }>(
      '/items/related-item-recommend-skus/fast-feedback',
      new URLSearchParams({ itemId, isFrom, categoryType, categoryId: String(categoryId) }),
    ),
};
