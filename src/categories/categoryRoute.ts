import type { MediumCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';

// Deep links and hosted pages can open category screens with missing params, or with strings instead of numbers.

/** Returns -1 (all categories) if the param isn't an id. */
export const parseCategoryId = (param: unknown): number =>
  Number.isInteger(param) || /^\d+$/.test(String(param)) ? Number(param) : -1;

const noCategories: MediumCategory[] = [];
/**
 * Returns the categories from the route param or the category tree. Use this function in an `observer`, because the
 * tree may load after the screen has opened.
 */
export const mediumCategoriesOf = (largeCategoryId: number, param: unknown): MediumCategory[] =>
  Array.isArray(param)
    ? param
    : (ItemStore.categoryTree.find(({ _id }) => _id === largeCategoryId)?.mediumCategories ??
      noCategories);

export function findMediumAndLargeCategory(mediumCategoryId: number) {
  for (const large of ItemStore.categoryTree) {
    const medium = large.mediumCategories.find(({ _id }) => _id === mediumCategoryId);
    if (medium) return { large, medium };
  }
}
