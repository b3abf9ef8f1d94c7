import { useLayoutEffect, useMemo } from 'react';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { type Paging, usePages } from '../../ui/lists/usePages';
import type { ItemPages } from './useItemPages';

interface Options<Product> extends Paging<Product> {
  /** The same function each time. */
  toItem: (product: Product) => LegacyItem;
  pageSize: number;
  onPages: (pages: ItemPages) => void;
}

/** Tells a `GuardedItemPages` of the products of a GraphQL list, in the form of the older cards. */
export function useTellOfPages<Product>({
  toItem,
  pageSize,
  onPages,
  ...paging
}: Options<Product>) {
  const { isLoadingNext } = paging;
  const { pages, loadNext } = usePages(paging);
  const products = pages?.data;
  const items = useMemo(
    // Nobody could open a product without an id.
    () => products?.map(toItem).filter(({ _id }) => _id) ?? [],
    [products, toItem],
  );
  const hasMore = pages?.hasNext ?? false;
  const hasFailed = Boolean(pages?.failure);
  // Products that are there already are drawn at once.
  useLayoutEffect(
    () =>
      onPages({
        items,
        hasMore,
        hasFailed,
        isLoading: isLoadingNext,
        loadMore: () => loadNext(pageSize),
      }),
    [items, hasMore, hasFailed, isLoadingNext, loadNext, pageSize, onPages],
  );
}
