/*
 * Holds the selected category of the hourly deals, starting with all categories, and lets a caller
 * force another one.
 */
import { useInitializeSelectedCategoryValue } from '../../catalog/useInitializeSelectedCategoryValue';

export const allCategoriesId = '-1';
/**
 * The names are the keys because integer-like keys would be sorted, which would change the order
 * of the tabs.
 */
const categoryTree = Object.entries({
  전체: allCategoriesId,
  식품: '3',
  생활: '5',
  패션: '0',
  뷰티: '1',
  건강: '6',
  가전: '8',
  리빙: '9',
}).map(([kr, _id]) => ({ _id, largeCategoryNames: { kr, en: '' } }));

/** `forceCategoryId` overrides the user's selection, but doesn't change it. */
export function useTimeDealScreenCategoryState({
  forceCategoryId,
}: {
  forceCategoryId: string | null;
}) {
  const category = useInitializeSelectedCategoryValue({
    initialCategoryId: allCategoriesId,
    initialCategoryTree: categoryTree,
  });
  // The override must come after the spread to win.
  return { ...category, selectedCategoryId: forceCategoryId ?? category.selectedCategoryId };
}
