import { useLayoutEffect, useState } from 'react';
import type { LargeCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';
import { sortLargeCategoriesByWeight } from './sortLargeCategoriesByWeight';

/**
 * Returns the large categories, sorted by the user's interest once they have loaded. The order then stays. Sorting also
 * updates the user's weights and, unless `isForThisScreen` is set, the category order of all screens. Use it in an
 * `observer`.
 */
export function useSortedCategories({ isForThisScreen = false } = {}) {
  const [ordered, setOrdered] = useState<LargeCategory[]>([]);
  const count = ItemStore.categoryTree.length;
  useLayoutEffect(() => {
    if (!count || ordered.length) return;
    const { categoryTree } = ItemStore;
    setOrdered([
      ...sortLargeCategoriesByWeight(isForThisScreen ? [...categoryTree] : categoryTree),
    ]);
  }, [count, ordered, isForThisScreen]);
  return ordered;
}
