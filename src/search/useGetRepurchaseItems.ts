/*
 * Pages through the user's repurchase products as one infinite query and flattens the loaded pages
 * into a single list of cards. Each server page names the next one through `nextPage`, and the
 * list ends when that is missing or 0.
 */
import { useInfiniteQuery } from '@tanstack/react-query';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import { queryKeys } from '../stores/queryKeys';
import { useRefetchCacheWhenStale } from '../ui/loading/useRefetchCacheWhenStale';
import { resize } from '../ui/pictures/resize';

/** Loads products that the user may want to buy again. */
export const useGetRepurchaseItems = ({
  enabledRepurchaseItems = true,
}: {
  enabledRepurchaseItems?: boolean;
} = {}) => {
  const queryKey = queryKeys.repurchaseItems({ loadNum: 0 });
  useRefetchCacheWhenStale(queryKey);
  return useInfiniteQuery({
    queryKey,
    enabled: enabledRepurchaseItems,
    initialPageParam: { tabIndex: 0 as number | undefined, loadNum: 0 },
    // A failed request returns an empty page instead of an error.
    queryFn: async ({ pageParam: { loadNum } }) => ({
      ...(await BackendApis.getRepurchaseItems({ loadNum })),
    }),
    // An empty page from a failed request has no `nextPage`, so it also ends the paging.
    getNextPageParam: ({ tabIndex, nextPage }) =>
      nextPage ? { tabIndex, loadNum: nextPage } : undefined,
    // A page without usable records adds nothing. Each item takes over its page's `tabIndex`.
    select: ({ pages }) =>
      pages.flatMap(({ data, tabIndex }) =>
        (onlyRecords(data, '_id') ?? []).map((item) => ({
          ...item,
          tabIndex,
          mainImageUris: item.mainImageUris?.map((address) => resize(address, 300, 300)),
        })),
      ),
  });
};
