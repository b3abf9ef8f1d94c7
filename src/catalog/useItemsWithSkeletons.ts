import { useMemo } from 'react';
import type { PagedList } from '../ui/lists/PagedList';
import { type SkeletonItem, VERTICAL_ITEM_SKELETON_DATA } from './catalogRows';

const noItems: never[] = [];

/**
 * Returns the loaded products. If more products are expected, adds placeholders: `first` placeholders before the first
 * page arrives, and `next` placeholders after that.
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
