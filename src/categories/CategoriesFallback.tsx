/*
 * Loads the category tree through `useLoadOnFocus` and uses the same `load` for retries. `count`
 * and `hasFailed` are fixed, so only `isLoading` follows the state of the load.
 */
import type { ReactNode } from 'react';
import { ItemStore } from '../stores/ItemStore';
import { ListStateView } from '../ui/lists/ListStateView';
import { useLoadOnFocus } from '../ui/loading/useLoadOnFocus';

/** Replaces content until the categories have loaded. */
export function CategoriesFallback({ placeholder }: { placeholder?: ReactNode }) {
  const { state, load } = useLoadOnFocus(ItemStore.loadCategoryTree);
  return (
    <ListStateView
      count={0}
      failureText="카테고리를 불러오지 못했어요."
      hasFailed
      isLoading={state === 'awaited'}
      onRetry={load}
      placeholder={placeholder}
    />
  );
}
