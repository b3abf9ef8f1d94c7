import type { MediumCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';

// Links and pages can name the category screens, too, and give texts in place of numbers, or nothing.

/** -1 stands for all categories. */
export const categoryIdOf = (given: unknown): number =>
  Number.isInteger(given) || /^\d+$/.test(String(given)) ? Number(given) : -1;

const none: MediumCategory[] = [];
/** For observers: the tree may come later than a link to one of its categories. */
export const mediumCategoriesOf = (largeCategoryId: number, given: unknown): MediumCategory[] =>
  Array.isArray(given)
    ? given
    : (ItemStore.categoryTree.find(({ _id }) => _id === largeCategoryId)?.mediumCategories ?? none);

/** The medium category and the large one above it. */
export function findMediumCategory(mediumCategoryId: number) {
  for (const large of ItemStore.categoryTree) {
    const medium = large.mediumCategories.find(({ _id }) => _id === mediumCategoryId);
    if (medium) return { large, medium };
  }
}
