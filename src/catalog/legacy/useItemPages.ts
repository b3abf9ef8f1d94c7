import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { resize } from '../../ui/resize';

interface Page {
  status?: number;
  data?: LegacyItem[];
  /** Where the next page begins. The last one names none, and neither does a list in one piece. */
  nextPage?: number | null;
}

interface Options {
  queryKey: QueryKey;
  enabled?: boolean;
  /** Gives the page that begins there; the first one begins at 0. */
  load: (start: number) => Promise<Page | undefined>;
  /** For how long a list that is opened again is shown as it was, in milliseconds. */
  staleTime?: number;
}

/** What a `PagedItemList` draws. */
export interface ItemPages {
  /** All products so far; nothing before the first page is there. */
  items?: readonly LegacyItem[];
  hasMore: boolean;
  /** The first page is awaited, or the next one. */
  isLoading: boolean;
  hasFailed: boolean;
  /** Asks for the next page, or again for the one that failed. Safe to call at any time. */
  loadMore: () => void;
}

/** A list may move while somebody reads it: what comes again keeps its place. */
function allItems({ pages }: { pages: Page[] }): LegacyItem[] {
  const items = pages.flatMap(({ data }) => onlyRecords(data, '_id') ?? []);
  return [...new Map(items.map((item) => [item._id, item])).values()].map((item) => ({
    ...item,
    tabIndex: 0,
    mainImageUris: Array.isArray(item.mainImageUris)
      ? item.mainImageUris.map((uri) => resize(uri, 300, 300))
      : [],
  }));
}

const listOf = (answer: { pages: Page[] }) => ({
  items: allItems(answer),
  pageCount: answer.pages.length,
});

const successes = [200, 2000];
/** So many pages without a single product are passed over. */
const mostEmptyPages = 10;

/** The products of a REST list, page by page. `refresh` loads all of them anew. */
export function useItemPages({ queryKey, enabled = true, load, staleTime }: Options) {
  const query = useInfiniteQuery({
    queryKey,
    enabled,
    staleTime,
    initialPageParam: 0,
    queryFn: async ({ pageParam }) => {
      const page = await load(pageParam);
      if (!page || !successes.includes(page.status ?? 0))
        throw new Error('The products could not be loaded.');
      return page;
    },
    // On a phone nothing is asked for when the application comes back; the browser would load every page anew.
    refetchOnWindowFocus: false,
    getNextPageParam: ({ nextPage }) => nextPage || undefined,
    select: listOf,
  });
  const { data, isError, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage } = query;
  // All of a page may be sold out, and nobody reaches the end of an empty list.
  const isStillEmpty =
    data?.items.length === 0 && data.pageCount < mostEmptyPages && hasNextPage && !isError;
  useEffect(() => {
    if (isStillEmpty && !isFetching) fetchNextPage();
  }, [isStillEmpty, isFetching, fetchNextPage]);
  const items = isStillEmpty ? undefined : data?.items;
  return {
    items,
    hasMore: hasNextPage,
    hasFailed: isError,
    isLoading: isFetching && (!items || isError || isFetchingNextPage),
    loadMore: () => {
      // The end of a list is often reported twice before it is drawn again.
      const asking = { cancelRefetch: false };
      if (isError && !query.isFetchNextPageError) query.refetch(asking);
      else if (hasNextPage) fetchNextPage(asking);
    },
    refresh: () => query.refetch(),
    isRefreshing: query.isRefetching,
  };
}
