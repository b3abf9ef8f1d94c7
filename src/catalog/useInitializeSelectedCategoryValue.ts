import { useState } from 'react';
import type { SelectableCategory } from './CategorySelectTab';

interface Options<Category> {
  initialCategoryId: string | number;
  initialCategoryTree: readonly Category[];
}

/** State of a `CategorySelectTab`: the categories and the selected category. */
export function useInitializeSelectedCategoryValue<Category extends SelectableCategory>({
  initialCategoryId,
  initialCategoryTree,
}: Options<Category>) {
  const [selectedCategoryId, setSelectedCategoryId] = useState(initialCategoryId);
  const [categoryTree, setCategoryTree] = useState(initialCategoryTree);
  return { selectedCategoryId, setSelectedCategoryId, categoryTree, setCategoryTree };
}
