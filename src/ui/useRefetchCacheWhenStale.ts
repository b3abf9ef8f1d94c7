import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { useRefetchWhenStale } from './useRefetchWhenStale';

/**
 * For answers with prices or deals, under all keys that begin like this one: they load anew after a long absence, and at
 * another `occasion`. Gives whether they do.
 */
export function useRefetchCacheWhenStale(
  queryKey: QueryKey | undefined,
  occasion?: number,
): boolean {
  const client = useQueryClient();
  const [isRenewing, setIsRenewing] = useState(false);
  useRefetchWhenStale(async () => {
    if (!queryKey) return true;
    const shown = { queryKey, type: 'active' } as const;
    setIsRenewing(true);
    await client.refetchQueries(shown, { cancelRefetch: false });
    const refused = client
      .getQueryCache()
      .findAll(shown)
      .filter(({ state }) => state.status === 'error');
    // What was there is no failure.
    for (const { queryKey: key, state } of refused)
      client.setQueryData(key, state.data, { updatedAt: state.dataUpdatedAt });
    setIsRenewing(false);
    return refused.length === 0;
  }, occasion);
  return isRenewing;
}
