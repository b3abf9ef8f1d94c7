import { useMemo } from 'react';
import type { PagedList } from '../ui/lists/PagedList';
import { type SkeletonItem, VERTICAL_ITEM_SKELETON_DATA } from './catalogRows';

const noItems: never[] = [];

/**
 * Adds placeholders while more products are expected: `first` placeholders for the first page, `next` placeholders for
 * each further page.
 */
export function useItemsWithSkeletons<Card>(
  { items, state }: Pick<PagedList<Card>, 'items' | 'state'>,
  { first, next }: { first: number; next: number },
): readonly (Card | SkeletonItem)[] {
  const hasMore = state === 'loading' || state === 'more';
  const count = hasMore ? (items ? next : first) : 0;
  return useMemo(
    () => [...(items ?? noItems), ...Array<SkeletonItem>(count).fill(VERTICAL_ITEM_SKELETON_DATA)],
    [items, count],
  );
}
