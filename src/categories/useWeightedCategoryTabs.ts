import { useMemo, useState } from 'react';
import { newId } from '../platform/newId';
import { useSortedCategories } from './useSortedCategories';

const recommendation = { _id: 'total', largeCategoryNames: { en: 'recommend', kr: '추천' } };

/**
 * "추천" and the large categories, those first that interest the user most. Each tab has a run through the catalog of
 * its own (`queryKey`), and a refresh begins a new one for the open tab alone. For observers.
 */
export function useWeightedCategoryTabs(initialId: string | number = recommendation._id) {
  const categories = useSortedCategories({ isForThisScreen: true });
  const [selectedId, select] = useState(String(initialId));
  const [firstQueryKey] = useState(newId);
  const [refreshedQueryKeys, setRefreshedQueryKeys] = useState<Record<string, string>>({});
  const tabs = useMemo(
    () => (categories.length ? [recommendation, ...categories] : []),
    [categories],
  );
  return {
    tabs,
    selectedId,
    select,
    /** -1 stands for all. */
    largeCategoryId: selectedId === recommendation._id ? -1 : Number(selectedId),
    queryKey: tabs.length ? (refreshedQueryKeys[selectedId] ?? firstQueryKey) : undefined,
    refresh: () => setRefreshedQueryKeys((queryKeys) => ({ ...queryKeys, [selectedId]: newId() })),
  };
}
