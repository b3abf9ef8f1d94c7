import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useRefetchCacheWhenStale } from '../useRefetchCacheWhenStale';
import type { PagedList } from './PagedList';
import { useSkipEmptyPages } from './useSkipEmptyPages';

export interface ListPage<Item, Cursor = number> {
  items: readonly Item[];
  /** Where the next page begins. The last one names nothing, and neither does a list in one piece. */
  next?: Cursor;
}

interface Options<Item, Cursor, Head> {
  /** Another filter or order is another list: an answer for an earlier one changes nothing. */
  queryKey: QueryKey;
  /** Gives the page that begins there, the first one without a place, and nothing when it could not be had. */
  load: (next?: Cursor) => Promise<(ListPage<Item, Cursor> & { head?: Head }) | undefined>;
  enabled?: boolean;
  /** Rows at hand, shown before the others. */
  initialItems?: readonly Item[];
  /** Reads the rows from the store that holds them. There `load` puts them, and begins where the store ends. */
  getStoredItems?: () => readonly Item[];
  /** For how long a list that is opened again is shown as it was, in milliseconds. */
  staleTime?: number;
  /** For how long a closed list is kept, to be shown while its pages are loaded anew. */
  gcTime?: number;
}

const noItems: never[] = [];

/** A list of the REST services. `refresh` loads all of it anew. */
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
    // No next page begins at 0: a list that counted none has ended.
    getNextPageParam: ({ next }) => next || undefined,
    ...(getStoredItems && { gcTime: 0, maxPages: 1 }),
  });
  // Whoever keeps a list in a store renews it there.
  const isRefetchingStale = useRefetchCacheWhenStale(getStoredItems ? undefined : options.queryKey);
  const { data, isError, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage } = query;
  const pages = data?.pages;
  // A list may move while somebody reads it: what comes again keeps its place.
  const loaded = useMemo(() => {
    const all = [...initialItems, ...(pages ?? noItems).flatMap(({ items }) => items)];
    return [...new Map(all.map((item) => [item._id, item])).values()];
  }, [initialItems, pages]);

  const rows = getStoredItems?.() ?? loaded;
  // Whoever else uses the store may have begun its list anew, and so may end it elsewhere.
  const hasMore =
    hasNextPage || (pages && pages.at(-1)?.lastStoredId !== getStoredItems?.().at(-1)?._id);

  const hasOnlyEmptyPages = !rows.length && hasNextPage && !isError;
  const isSkippingPages = useSkipEmptyPages(hasOnlyEmptyPages, isFetching, fetchNextPage, pages);
  const items = rows.length || (pages && !isSkippingPages) ? rows : undefined;

  // Pages that are loaded anew behind rows that are there already disturb nobody.
  const isRequested = isFetching && (isError || isFetchingNextPage);
  const isLoading = isRequested || isSkippingPages || !(pages || isError);
  const idleState = isError ? 'failed' : hasMore && !hasOnlyEmptyPages ? 'more' : 'end';
  const state: PagedList<Item>['state'] = isLoading ? 'loading' : idleState;
  // The end of a list is often reported twice before it is drawn again.
  const refetchOptions = { cancelRefetch: false };
  return {
    items,
    state,
    loadMore: async () => {
      if (state !== 'more') return;
      // The end is reported once. A next page that is asked for while the others load anew would never come.
      if (isFetching || !hasNextPage) await query.refetch(refetchOptions);
      if (hasNextPage) fetchNextPage(refetchOptions);
    },
    retry: () => {
      if (query.isFetchNextPageError) fetchNextPage(refetchOptions);
      else if (isError) query.refetch(refetchOptions);
    },
    /** What the first answer says beside its rows. */
    head: pages?.[0]?.head,
    refresh: () => query.refetch(),
    isRefreshing: query.isRefetching && !isRefetchingStale,
  };
}
