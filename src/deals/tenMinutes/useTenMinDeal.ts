import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';
import { inKorea } from '../../text/inKorea';
import { useServerTime } from '../../ui/useServerTime';
import { tenMinDealState } from './tenMinDealState';

const dayInKorea = (now: number) => inKorea(now).format('YYYY-MM-DD');

/**
 * The two sales of the day and which of them is on, whatever screen the buyer comes from. Nothing until the times are
 * known.
 */
export function useTenMinDeal(enabled = true) {
  const day = useServerTime(dayInKorea);
  const { data: times, isError } = useQuery({
    queryKey: ['tenMinDealTimes', day],
    enabled,
    retry: 1,
    queryFn: async () => {
      const answer = await BackendApis.getTenMinDealStartTime();
      if (answer?.status !== 200 || !answer.data) throw new Error('The times are not known.');
      return answer.data;
    },
  });
  const state = useServerTime((now) => (enabled && times ? tenMinDealState(now, times) : ''));
  useEffect(() => {
    if (state) ItemStore.setTenMinDealState(state);
  }, [state]);
  return { times, state: state || undefined, hasFailed: isError };
}
