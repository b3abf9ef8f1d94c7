import { useMemo } from 'react';
import type { PagedList } from '../ui/lists/PagedList';
import { type Placeholder, VERTICAL_ITEM_SKELETON_DATA } from './catalogRows';

const nothing: never[] = [];

/** The products so far, and placeholders for those to come: `first` of them until the first page is there. */
export function useItemsWithPlaceholders<Card>(
  { items, state }: Pick<PagedList<Card>, 'items' | 'state'>,
  { first, next }: { first: number; next: number },
): readonly (Card | Placeholder)[] {
  const isComing = state === 'loading' || state === 'more';
  const count = isComing ? (items ? next : first) : 0;
  return useMemo(
    () => [...(items ?? nothing), ...Array<Placeholder>(count).fill(VERTICAL_ITEM_SKELETON_DATA)],
    [items, count],
  );
}
