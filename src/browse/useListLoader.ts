import { type Ref, useEffect, useImperativeHandle } from 'react';
import type { usePaginationFragment } from 'react-relay';
import type { ListLoaderHandle } from './useLoadedState';

type Pagination = Pick<
  // biome-ignore lint/suspicious/noExplicitAny: only what all paginated fragments have in common is used
  ReturnType<typeof usePaginationFragment<any, any>>,
  'hasNext' | 'isLoadingNext' | 'loadNext' | 'refetch'
>;

export interface ListLoader<Payload> extends Pagination {
  /** All that there is so far: the same object until something changes. Null if the list is missing. */
  loaded: Payload | null;
  onLoaded?: (payload: Payload | null) => void;
  ref?: Ref<ListLoaderHandle>;
  pageSize: number;
  refetchPolicy?: 'network-only';
}

/** What every list loader does: it reports its list whenever that changes, and offers its owner a handle. */
export function useListLoader<Payload>({
  loaded,
  onLoaded,
  ref,
  pageSize,
  refetchPolicy,
  hasNext,
  isLoadingNext,
  loadNext,
  refetch,
}: ListLoader<Payload>) {
  useImperativeHandle(
    ref,
    () => ({
      loadMore: () => {
        if (hasNext && !isLoadingNext) loadNext(pageSize);
      },
      refetch: () => {
        refetch({}, { fetchPolicy: refetchPolicy });
      },
    }),
    [hasNext, isLoadingNext, loadNext, refetch, pageSize, refetchPolicy],
  );
  useEffect(() => onLoaded?.(loaded), [onLoaded, loaded]);
}
