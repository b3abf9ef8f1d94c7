/*
 * Provides the tabs, the selected tab and a query key for loading its products. There are no tabs
 * and no key until the categories are sorted, so callers can wait for both.
 */
import { useMemo, useState } from 'react';
import { newId } from '../platform/newId';
import { useSortCategoryTree } from './useSortCategoryTree';

const recommendation = { _id: 'total', largeCategoryNames: { en: 'recommend', kr: '추천' } };

/** Returns the category tabs, sorted by the user's weights. Use this hook in an `observer`. */
export function useWeightedCategoryTabs(initialId: string | number = recommendation._id) {
  const categories = useSortCategoryTree({ isForThisScreen: true });
  // Ids are kept as strings, because "total" shares this state with numeric ids.
  const [selectedId, select] = useState(String(initialId));
  const [firstQueryKey] = useState(newId);
  // Holds keys only for refreshed tabs. Refreshing one tab leaves the others on `firstQueryKey` or
  // their own key.
  const [refreshedQueryKeys, setRefreshedQueryKeys] = useState<Record<string, string>>({});
  const tabs = useMemo(
    () => (categories.length ? [recommendation, ...categories] : []),
    [categories],
  );
  return {
    tabs,
    selectedId,
    select,
    /** -1 means all categories. */
    largeCategoryId: selectedId === recommendation._id ? -1 : Number(selectedId),
    queryKey: tabs.length ? (refreshedQueryKeys[selectedId] ?? firstQueryKey) : undefined,
    refresh: () => setRefreshedQueryKeys((queryKeys) => ({ ...queryKeys, [selectedId]: newId() })),
  };
}
