import { useQuery, useQueryClient } from '@tanstack/react-query';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { pollInBackground } from '../stores/sync/pollInBackground';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { useServerDay } from '../ui/timers/useServerTime';
import {
  exchangePoints,
  exchangeRejectedStatus,
  showExchangeRejected,
  showExchangeUnconfirmed,
} from './exchangePoints';

export const waterProducts = [
  {
    type: '10g',
    source: 'Water10g',
    couponTitle: '물 10g',
    explainTitle: '교환가 : 10 P (1일 3회)',
    cost: 10,
  },
  {
    type: '120g',
    source: 'Water120g',
    couponTitle: '물 120g',
    explainTitle: '교환가: 100 P (1일 3회)',
    cost: 100,
  },
] as const;

type Water = (typeof waterProducts)[number];

const maxExchangesPerDay = 3;

interface Callbacks {
  onExchanged: (source: Water['source']) => void;
  /** Called if the user has no plant yet. */
  onFarmMissing: () => void;
}

/** Exchanges points for water in the farming game. */
export function useWaterExchange({ onExchanged, onFarmMissing }: Callbacks) {
  const queryKey = ['watersOfToday', useServerDay()];
  const { data: exchangesToday } = useQuery({
    queryKey,
    queryFn: async () => {
      const result = (await BackendApis.getTodayRewards())?.result;
      if (!result) throw new Error("Today's exchanges could not be loaded.");
      const { getWater10gTodayList = [], getWater120gTodayList = [] } = result;
      return { '10g': getWater10gTodayList.length, '120g': getWater120gTodayList.length };
    },
    // Not cached, because the next visit may be on another day or by another user.
    gcTime: 0,
  });
  const cache = useQueryClient();
  const [, run] = useOneAtATime();

  const exchangeWater = async ({ type, source, couponTitle }: Water) => {
    const getCount = () => cache.getQueryData<typeof exchangesToday>(queryKey)?.[type];
    const previousCount = getCount();
    const status = await exchangePoints({ water: type, title: couponTitle });
    // Updates how many exchanges are left today, even if the user has reopened the point shop during the request.
    pollInBackground(
      () => cache.invalidateQueries({ queryKey }),
      () => getCount() !== previousCount,
    );
    switch (status) {
      case 200:
        return onExchanged(source);
      case 402:
        return onFarmMissing();
      case 403:
        return alert('', '그로비오 물은 하루에 3번 교환 가능해요\n 내일 다시 시도해주세요');
      case exchangeRejectedStatus:
        return showExchangeRejected();
      case undefined:
        return showExchangeUnconfirmed(couponTitle);
      default:
        return alert('', '서버 오류가 발생했어요\n 잠시 후 다시 시도해주세요');
    }
  };
  return {
    /** `undefined` until loaded. */
    remainingToday: (type: Water['type']) =>
      exchangesToday && Math.max(0, maxExchangesPerDay - exchangesToday[type]),
    exchange: (water: Water) => run(() => exchangeWater(water)),
  };
}
