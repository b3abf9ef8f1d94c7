import type { ReactNode } from 'react';
import { ItemStore } from '../stores/ItemStore';
import { ListStateView } from '../ui/lists/ListStateView';
import { useLoadOnFocus } from '../ui/useLoadOnFocus';

/**
 * Shown instead of content that needs the categories, if the categories are missing after start-up. Loads the
 * categories, and offers a retry.
 */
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
