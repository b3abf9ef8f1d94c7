import { useInfiniteQuery } from '@tanstack/react-query';
import { onlyRecords } from '../net/onlyRecords';
import type { Answer } from '../net/service';

const pageSize = 32;

/** The pages of a history, each asked for by the number of entries before it. */
export function useHistory<Entry extends object>(
  /** What each entry tells. */
  name: keyof Entry & string,
  load: (loaded: number) => Promise<Answer<Entry[]> | undefined>,
) {
  const query = useInfiniteQuery({
    queryKey: ['checkInHistory', name],
    initialPageParam: 0,
    queryFn: async ({ pageParam }) => {
      const answer = await load(pageParam);
      const entries = answer?.status === 200 ? onlyRecords(answer.data ?? [], name) : undefined;
      if (!entries) throw new Error(`no ${name}`);
      return { entries, size: answer?.data?.length ?? 0 };
    },
    getNextPageParam: (last, pages) =>
      last.size < pageSize ? undefined : pages.reduce((sum, { size }) => sum + size, 0),
    // Another visit, and perhaps another buyer.
    gcTime: 0,
  });
  const { data, isError, isFetching, hasNextPage } = query;
  return {
    entries: data?.pages.flatMap((page) => page.entries) ?? [],
    isLoading: isFetching,
    hasFailed: isError,
    loadMore: () => {
      if (isError && !data) query.refetch();
      else if (hasNextPage && !isFetching) query.fetchNextPage();
    },
  };
}
