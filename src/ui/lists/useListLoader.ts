import { type Ref, useEffect, useImperativeHandle } from 'react';
import type { usePaginationFragment } from 'react-relay';
import type { ListLoaderHandle } from './useLoadedState';
import type { usePages } from './usePages';

export interface ListLoader<Payload> {
  /** All that there is so far: the same object until something changes. Null if the list is missing. */
  loaded: Payload | null;
  onLoaded?: (payload: Payload | null) => void;
  ref?: Ref<ListLoaderHandle>;
  loadNext: ReturnType<typeof usePages>['loadNext'];
  pageSize: number;
  // biome-ignore lint/suspicious/noExplicitAny: it is called without variables, which all paginated fragments allow
  refetch: ReturnType<typeof usePaginationFragment<any, any>>['refetch'];
  refetchPolicy?: 'network-only';
}

/** What every list loader does: it reports its list whenever that changes, and offers its owner a handle. */
export function useListLoader<Payload>({
  loaded,
  onLoaded,
  ref,
  loadNext,
  pageSize,
  refetch,
  refetchPolicy,
}: ListLoader<Payload>) {
  useImperativeHandle(
    ref,
    () => ({
      loadMore: () => loadNext(pageSize),
      refetch: () => {
        refetch({}, { fetchPolicy: refetchPolicy });
      },
    }),
    [loadNext, refetch, pageSize, refetchPolicy],
  );
  useEffect(() => onLoaded?.(loaded), [onLoaded, loaded]);
}
