import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useRefetchCacheWhenStale } from '../loading/useRefetchCacheWhenStale';
import type { PagedList } from './PagedList';
import { useSkipEmptyPages } from './useSkipEmptyPages';

export interface ListPage<Item, Cursor = number> {
  items: readonly Item[];
  /** Missing or 0 on the last page. */
  next?: Cursor;
}

interface Options<Item, Cursor, Head> {
  /** Has to contain the filter and the sort order, so that a response for another filter isn't shown. */
  queryKey: QueryKey;
  /** Returns `undefined` if the request failed. */
  load: (next?: Cursor) => Promise<(ListPage<Item, Cursor> & { head?: Head }) | undefined>;
  enabled?: boolean;
  /** Refetches the list when this value changes. Meanwhile, and after a failure, the list keeps its rows. */
  refetchKey?: number;
  /** Rows that are shown before the first response, and stay at the top. */
  initialItems?: readonly Item[];
  /** Reads the rows from a store. `load` has to add the next rows to the store. */
  getStoredItems?: () => readonly Item[];
  gcTime?: number;
}

const noItems: never[] = [];

/** Loads a REST list page by page. For GraphQL, use `useRelayList`. */
export function useRestList<Item extends { _id: string }, Cursor = number, Head = undefined>({
  load,
  initialItems = noItems,
  getStoredItems,
  refetchKey,
  ...options
}: Options<Item, Cursor, Head>) {
  const query = useInfiniteQuery({
    ...options,
    initialPageParam: undefined as Cursor | undefined,
    queryFn: async ({ pageParam }) => {
      const page = await load(pageParam as Cursor | undefined);
      if (!page) throw new Error('The list could not be loaded.');
      return { ...page, lastStoredId: getStoredItems?.().at(-1)?._id };
    },
    getNextPageParam: ({ next }) => next || undefined,
    ...(getStoredItems && { gcTime: 0, maxPages: 1 }),
  });
  // With `getStoredItems`, the screen has to refetch stale rows itself.
  const isRefetchingStale = useRefetchCacheWhenStale(
    getStoredItems ? undefined : options.queryKey,
    refetchKey,
  );
  const { data, isError, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage } = query;
  const pages = data?.pages;
  // A later page may repeat a row that has moved on the server. The row keeps its first position.
  const loaded = useMemo(() => {
    const all = [...initialItems, ...(pages ?? noItems).flatMap(({ items }) => items)];
    return [...new Map(all.map((item) => [item._id, item])).values()];
  }, [initialItems, pages]);

  const rows = getStoredItems?.() ?? loaded;
  // The stored list may have changed since the last page was loaded.
  const hasMore =
    hasNextPage || (pages && pages.at(-1)?.lastStoredId !== getStoredItems?.().at(-1)?._id);

  const hasOnlyEmptyPages = !rows.length && hasNextPage && !isError;
  const isSkippingPages = useSkipEmptyPages(hasOnlyEmptyPages, isFetching, fetchNextPage, pages);
  const items = rows.length || (pages && !isSkippingPages) ? rows : undefined;

  // A background refetch doesn't count as loading, but a retry after an error does.
  const isRequested = isFetching && (isError || isFetchingNextPage);
  const isLoading = isRequested || isSkippingPages || !(pages || isError);
  const idleState = isError ? 'failed' : hasMore && !hasOnlyEmptyPages ? 'more' : 'end';
  const state: PagedList<Item>['state'] = isLoading ? 'loading' : idleState;
  // `loadMore` is often called twice before the next render. The second call must not cancel the request.
  const refetchOptions = { cancelRefetch: false };
  return {
    items,
    state,
    loadMore: async () => {
      if (state !== 'more') return;
      // Waits for a running refetch, because `fetchNextPage` would do nothing meanwhile. If `hasNextPage` is outdated,
      // starts a refetch to update the value.
      if (isFetching || !hasNextPage) await query.refetch(refetchOptions);
      if (hasNextPage) fetchNextPage(refetchOptions);
    },
    retry: () => {
      if (query.isFetchNextPageError) fetchNextPage(refetchOptions);
      else if (isError) query.refetch(refetchOptions);
    },
    /** What the first response contains besides its rows. */
    head: pages?.[0]?.head,
    refresh: () => query.refetch(),
    isRefreshing: query.isRefetching && !isRefetchingStale,
  };
}
