import type { MediumCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';

// Links and pages can name the category screens, too, and give texts in place of numbers, or nothing.

/** -1 stands for all categories. */
export const parseCategoryId = (param: unknown): number =>
  Number.isInteger(param) || /^\d+$/.test(String(param)) ? Number(param) : -1;

const noCategories: MediumCategory[] = [];
/** For observers: the tree may come later than a link to one of its categories. */
export const mediumCategoriesOf = (largeCategoryId: number, param: unknown): MediumCategory[] =>
  Array.isArray(param)
    ? param
    : (ItemStore.categoryTree.find(({ _id }) => _id === largeCategoryId)?.mediumCategories ??
      noCategories);

/** The medium category and the large one above it. */
export function findMediumCategory(mediumCategoryId: number) {
  for (const large of ItemStore.categoryTree) {
    const medium = large.mediumCategories.find(({ _id }) => _id === mediumCategoryId);
    if (medium) return { large, medium };
  }
}
