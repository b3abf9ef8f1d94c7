import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { UserStore } from '../UserStore';
import {
  setLargeCategoryWeights,
  uploadUserWeightsPerLargeCategory,
} from '../user/categoryWeights';
import { itemState } from './itemState';
import { shiftWeightsToCategory } from './shiftWeightsToCategory';

const rate = 0.006;

export function adjustWeights(weights: Record<string, number>, mediumCategoryId: string) {
  const categories = Object.keys(itemState.stateVectors).length;
  return shiftWeightsToCategory(
    weights,
    mediumCategoryId,
    (rate * categories) / Object.keys(weights).length,
  );
}

export const adjustLargeCategoryWeights = (
  weights: Record<string, number>,
  largeCategoryId: string,
) => shiftWeightsToCategory(weights, largeCategoryId, rate);

/**
 * Raises the weights of the product's categories in the user's preferences. Doesn't use the database Milvus, despite
 * the name.
 */
export async function updateItemOrderingsByMilvus(
  _itemId: string,
  _itemInfo: unknown,
  { categoryInfo }: LegacyItem,
) {
  const large = String(categoryInfo?.largeCategoryId);
  const medium = String(categoryInfo?.mediumCategoryId);
  const { categoryWeights } = itemState;
  if (!categoryWeights[large]?.[medium]) return;

  runInAction(() => {
    for (const group of [large, 'total']) {
      const weights = categoryWeights[group];
      if (weights?.[medium]) categoryWeights[group] = adjustWeights(weights, medium);
    }
    const { largeCategoryWeights } = UserStore;
    if (largeCategoryWeights[large])
      setLargeCategoryWeights(adjustLargeCategoryWeights(largeCategoryWeights, large));
  });
  BackendApis.uploadUserWeightsPerCategory(categoryWeights);
  uploadUserWeightsPerLargeCategory();
}

interface TargetItem {
  itemId: string;
  /** The search that led to the product. */
  itemInfo?: { query?: string };
  type?: string;
  itemWinnerId?: string;
  generalOptionId?: string;
  unitOptionId?: string;
}

/** Returns the product, and raises the weights of its categories in the user's preferences. */
export async function loadTargetItemInfo({
  itemInfo,
  ...target
}: TargetItem): Promise<LegacyItem | undefined> {
  const item = await BackendApis.getItemInfoV2(target);
  if (!item) return undefined;
  if (itemInfo?.query) item.query = itemInfo.query;
  updateItemOrderingsByMilvus(target.itemId, itemInfo, item);
  itemState.setIsLoadingItemScreen(false);
  return item;
}
