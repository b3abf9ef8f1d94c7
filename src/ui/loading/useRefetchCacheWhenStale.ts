import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { useRefetchWhenStale } from './useRefetchWhenStale';

/** Refetches stale REST queries whose keys start with `queryKey`. Returns whether a refetch is running. */
export function useRefetchCacheWhenStale(
  queryKey: QueryKey | undefined,
  refetchKey?: number,
): boolean {
  const client = useQueryClient();
  const [isRefetching, setIsRefetching] = useState(false);
  useRefetchWhenStale(async () => {
    if (!queryKey) return true;
    const activeQueries = { queryKey, type: 'active' } as const;
    setIsRefetching(true);
    // A refetch would join a request in flight, for example for the next page, and then reload nothing. So first wait for
    // such requests. Without the filter `fetchStatus`, this would load idle queries twice.
    const queriesInFlight = { ...activeQueries, fetchStatus: 'fetching' } as const;
    const options = { cancelRefetch: false };
    await client.refetchQueries(queriesInFlight, options);
    // Waits again: if the user has scrolled during a refetch, the list requests the next page only now.
    await client.refetchQueries(queriesInFlight, options);
    await client.refetchQueries(activeQueries, options);
    const failedQueries = client
      .getQueryCache()
      .findAll(activeQueries)
      .filter(({ state }) => state.status === 'error');
    // `setQueryData` clears the error, so that the screen keeps showing the old data.
    for (const { queryKey: key, state } of failedQueries)
      client.setQueryData(key, state.data, { updatedAt: state.dataUpdatedAt });
    setIsRefetching(false);
    return failedQueries.length === 0;
  }, refetchKey);
  return isRefetching;
}
