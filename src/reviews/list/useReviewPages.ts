import { type QueryKey, useInfiniteQuery } from '@tanstack/react-query';
import { onlyRecords } from '../../net/onlyRecords';
import type { ItemReview } from '../../net/records/ItemReview';
import { appendNew } from '../../stores/appendNew';

export interface ReviewPage<Cursor> {
  reviews: readonly ItemReview[];
  /** Where the next page begins. The last one names nothing. */
  next?: Cursor;
}

interface Options<Cursor, Page extends ReviewPage<Cursor>> {
  /** Another order or filter is another list: an answer for an earlier one changes nothing. */
  queryKey: QueryKey;
  first: Cursor;
  load: (cursor: Cursor) => Promise<Page | undefined>;
  /** Reviews at hand, shown before the others. */
  known?: readonly ItemReview[];
}

/** Reviews page by page, as long as the screen is open. */
export function useReviewPages<Cursor, Page extends ReviewPage<Cursor>>({
  queryKey,
  first,
  load,
  known = [],
}: Options<Cursor, Page>) {
  const query = useInfiniteQuery({
    queryKey: ['reviews', ...queryKey],
    initialPageParam: first,
    queryFn: async ({ pageParam }) => {
      const page = await load(pageParam as Cursor);
      if (!page) throw new Error('The reviews could not be loaded.');
      return page;
    },
    getNextPageParam: ({ next }) => next,
    // What was written meanwhile is there when the screen is opened again.
    gcTime: 0,
    refetchOnWindowFocus: false,
  });
  const { data, isError, isFetching, hasNextPage } = query;
  return {
    reviews: (data?.pages ?? []).reduce<readonly ItemReview[]>(
      (all, { reviews }) => appendNew(all, onlyRecords(reviews) ?? []),
      known,
    ),
    firstPage: data?.pages[0],
    isLoading: isFetching,
    hasFailed: isError,
    hasMore: hasNextPage,
    /** Asks for the next page, or again for the one that failed. */
    loadMore: () => {
      const asking = { cancelRefetch: false };
      if (isError && !query.isFetchNextPageError) query.refetch(asking);
      else if (hasNextPage) query.fetchNextPage(asking);
    },
  };
}

const pageSize = 24;

/** A page of the lists that count in steps; a short one does not end them, an empty one does. */
export const countedPage = (reviews: readonly ItemReview[], start: number) => ({
  reviews,
  next: reviews.length ? start + pageSize : undefined,
});
