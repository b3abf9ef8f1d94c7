import type { LargeCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';

/** Added to the weights to break ties. The keys are category ids. */
export const LARGE_CATEGORY_BOOST: Record<number, number> = {
  3: 0.0005,
  5: 0.0004,
  8: 0.0003,
  4: 0.0002,
  1: 0.0001,
};

/** Sorts the array in place. Pass a copy to keep the order on other screens. */
export function sortLargeCategoriesByWeight(
  categoryTree = ItemStore.categoryTree,
): LargeCategory[] {
  const storedWeights: Record<string, number> = UserStore.userInfo.weightsPerLargeCategories ?? {};
  const storedCount = Object.keys(storedWeights).length;
  if (storedCount === categoryTree.length) {
    UserStore.setLargeCategoryWeights(storedWeights);
  } else {
    // Categories without a weight get the average weight.
    const weights = categoryTree.map(({ _id }) => [
      _id,
      (storedWeights[_id]! * storedCount || 1) / categoryTree.length,
    ]);
    UserStore.setLargeCategoryWeights(Object.fromEntries(weights));
    UserStore.uploadUserWeightsPerLargeCategory();
  }

  const rank = ({ _id }: LargeCategory) =>
    (LARGE_CATEGORY_BOOST[_id] ?? 0) + (UserStore.largeCategoryWeights[_id] ?? 0);
  return categoryTree.sort((a, b) => rank(b) - rank(a));
}
