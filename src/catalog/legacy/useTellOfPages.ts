import { useLayoutEffect, useMemo } from 'react';
import type { LegacyItem } from '../../net/records/LegacyItem';
import type { PagedList } from '../../ui/lists/PagedList';
import { type Paging, usePages } from '../../ui/lists/usePages';

interface Options<Product> extends Paging<Product> {
  /** The same function each time. */
  toItem: (product: Product) => LegacyItem;
  pageSize: number;
  onPages: (pages: PagedList<LegacyItem>) => void;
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
  const rest = pages?.hasNext ? 'more' : 'end';
  const state = isLoadingNext ? 'loading' : pages?.failure ? 'failed' : rest;
  // Products that are there already are drawn at once.
  useLayoutEffect(
    () =>
      onPages({
        items,
        state,
        loadMore: () => loadNext(pageSize),
        retry: () => loadNext(pageSize),
      }),
    [items, state, loadNext, pageSize, onPages],
  );
}
