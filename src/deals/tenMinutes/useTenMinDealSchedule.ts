import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { ItemStore } from '../../stores/ItemStore';
import { rolloverDelayMs } from '../../stores/serverClock';
import { epochDayInKorea } from '../../text/hoursInKorea';
import { useRefetchCacheWhenStale } from '../../ui/useRefetchCacheWhenStale';
import { useServerTime } from '../../ui/useServerTime';
import { fetchTenMinDealTimes, tenMinDealState } from './tenMinDealState';

const queryKey = ['tenMinDealTimes'];

/**
 * The two sales of the day and which of them is on, whatever screen the buyer comes from. Nothing until the times are
 * known.
 */
export function useTenMinDealSchedule() {
  const { data: times, isLoadingError } = useQuery({
    queryKey,
    retry: 1,
    queryFn: async () => {
      const fetchedTimes = await fetchTenMinDealTimes();
      if (fetchedTimes) return fetchedTimes;
      throw new Error('The times are not known.');
    },
  });
  useRefetchCacheWhenStale(
    queryKey,
    useServerTime((now) => epochDayInKorea(now - rolloverDelayMs)),
  );
  const state = useServerTime((now) => (times ? tenMinDealState(now, times) : ''));
  useEffect(() => {
    if (state) ItemStore.setTenMinDealState(state);
  }, [state]);
  // Times that are known stay good, although asking again may fail.
  return { times, state: state || undefined, hasFailed: isLoadingError };
}
