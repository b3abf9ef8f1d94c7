import { useLayoutEffect, useState } from 'react';
import type { LargeCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';
import { sortLargeCategoriesByWeight } from './sortLargeCategoriesByWeight';

/** Sorts `ItemStore.categoryTree`, or only a copy if `isForThisScreen` is set. Use this hook in an `observer`. */
export function useSortCategoryTree({ isForThisScreen = false } = {}) {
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
