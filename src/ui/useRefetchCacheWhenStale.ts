import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { useRefetchWhenStale } from './useRefetchWhenStale';

/**
 * For answers with prices or deals, under all keys that begin like this one: they load anew after a long time in the
 * background, and at another `refetchKey`. Gives whether they do.
 */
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
    await client.refetchQueries(activeQueries, { cancelRefetch: false });
    const failedQueries = client
      .getQueryCache()
      .findAll(activeQueries)
      .filter(({ state }) => state.status === 'error');
    // What was there is no failure.
    for (const { queryKey: key, state } of failedQueries)
      client.setQueryData(key, state.data, { updatedAt: state.dataUpdatedAt });
    setIsRefetching(false);
    return failedQueries.length === 0;
  }, refetchKey);
  return isRefetching;
}
