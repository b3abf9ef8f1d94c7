import type { ReactNode } from 'react';
import { ItemStore } from '../stores/ItemStore';
import { ListState } from '../ui/lists/ListState';
import { useLoader } from '../ui/useLoader';

/**
 * Stands in for what is made of categories when the shop has opened without them, and asks for them. Its owner leaves once
 * they are there.
 */
export function CategoriesFallback({ placeholder }: { placeholder?: ReactNode }) {
  const { state, load } = useLoader(ItemStore.loadCategoryTree);
  return (
    <ListState
      count={0}
      failureText="카테고리를 불러오지 못했어요."
      hasFailed
      isLoading={state === 'awaited'}
      onRetry={load}
      placeholder={placeholder}
    />
  );
}
