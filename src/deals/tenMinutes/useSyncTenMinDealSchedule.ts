import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { ItemStore } from '../../stores/ItemStore';
import { useRefetchCacheWhenStale } from '../../ui/loading/useRefetchCacheWhenStale';
import { useServerDay, useServerTime } from '../../ui/timers/useServerTime';
import { fetchTenMinDealTimes, tenMinDealState } from './tenMinDealState';

const queryKey = ['tenMinDealTimes'];

/**
 * Returns the times and the current state of the ten-minute deals. Also updates `ItemStore.tenMinDealState` for the
 * product pages.
 */
export function useSyncTenMinDealSchedule() {
  const { data: times, isLoadingError } = useQuery({
    queryKey,
    retry: 1,
    queryFn: async () => {
      const fetchedTimes = await fetchTenMinDealTimes();
      if (fetchedTimes) return fetchedTimes;
      throw new Error('The deal times could not be loaded.');
    },
  });
  useRefetchCacheWhenStale(queryKey, useServerDay());
  const state = useServerTime((now) => (times ? tenMinDealState(now, times) : ''));
  useEffect(() => {
    if (state) ItemStore.setTenMinDealState(state);
  }, [state]);
  // After a failed refetch, the previous times stay in use.
  return { times, state: state || undefined, hasFailed: isLoadingError };
}
