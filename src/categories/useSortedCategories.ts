import { useLayoutEffect, useState } from 'react';
import type { LargeCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';
import { sortLargeCategoriesByWeight } from './sortLargeCategoriesByWeight';

/**
 * The large categories in the order of the user's interest: settled once, as soon as the tree is there. With
 * `isForThisScreen` all others keep theirs. For observers.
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
