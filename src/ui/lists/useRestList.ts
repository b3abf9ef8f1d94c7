import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useRefetchCacheWhenStale } from '../useRefetchCacheWhenStale';
import type { PagedList } from './PagedList';
import { useSkipEmptyPages } from './useSkipEmptyPages';

export interface ListPage<Item, Cursor = number> {
  items: readonly Item[];
  /** Cursor of the next page. Missing on the last page, and in a list without pages. */
  next?: Cursor;
}

interface Options<Item, Cursor, Head> {
  /** Has to contain the filter and the sort order. Otherwise, a stale response for another filter would be shown. */
  queryKey: QueryKey;
  /**
   * Returns the page that starts at `next`, or the first page if `next` is missing. Returns `undefined` if the request
   * failed.
   */
  load: (next?: Cursor) => Promise<(ListPage<Item, Cursor> & { head?: Head }) | undefined>;
  enabled?: boolean;
  /** Rows that are already known, shown before the others. */
  initialItems?: readonly Item[];
  /**
   * Reads the rows from a store. `load` has to load the rows after the last stored one, and to add them to the store.
   */
  getStoredItems?: () => readonly Item[];
  staleTime?: number;
  gcTime?: number;
}

const noItems: never[] = [];

/**
 * Loads a REST list page by page, as a `PagedList`. Refetches the list when the user returns to the app after 30
 * minutes or more, unless the rows are in a store (`getStoredItems`). Failed pages aren't retried automatically.
 */
export function useRestList<Item extends { _id: string }, Cursor = number, Head = undefined>({
  load,
  initialItems = noItems,
  getStoredItems,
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
    // Some services send 0 after the last page.
    getNextPageParam: ({ next }) => next || undefined,
    ...(getStoredItems && { gcTime: 0, maxPages: 1 }),
  });
  // Lists in a store aren't refetched here. Their screens do that where needed.
  const isRefetchingStale = useRefetchCacheWhenStale(getStoredItems ? undefined : options.queryKey);
  const { data, isError, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage } = query;
  const pages = data?.pages;
  // A later page may repeat a row, because rows can move on the server while the user reads. The row keeps its first
  // position.
  const loaded = useMemo(() => {
    const all = [...initialItems, ...(pages ?? noItems).flatMap(({ items }) => items)];
    return [...new Map(all.map((item) => [item._id, item])).values()];
  }, [initialItems, pages]);

  const rows = getStoredItems?.() ?? loaded;
  // If the stored list now ends with another row, another component has reloaded the list. More rows may follow.
  const hasMore =
    hasNextPage || (pages && pages.at(-1)?.lastStoredId !== getStoredItems?.().at(-1)?._id);

  const hasOnlyEmptyPages = !rows.length && hasNextPage && !isError;
  const isSkippingPages = useSkipEmptyPages(hasOnlyEmptyPages, isFetching, fetchNextPage, pages);
  const items = rows.length || (pages && !isSkippingPages) ? rows : undefined;

  // A refetch of rows that are already visible doesn't count as loading.
  const isRequested = isFetching && (isError || isFetchingNextPage);
  const isLoading = isRequested || isSkippingPages || !(pages || isError);
  const idleState = isError ? 'failed' : hasMore && !hasOnlyEmptyPages ? 'more' : 'end';
  const state: PagedList<Item>['state'] = isLoading ? 'loading' : idleState;
  // The end of a list is often reported twice before the next render. The second report must not cancel the request.
  const refetchOptions = { cancelRefetch: false };
  return {
    items,
    state,
    loadMore: async () => {
      if (state !== 'more') return;
      // A page that is requested during a refetch never arrives, so wait for the refetch first.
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
