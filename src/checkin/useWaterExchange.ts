import { useEffect, useState } from 'react';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { dailyCheckIn } from '../stores/user/points';
import { useOneAtATime } from '../ui/useOneAtATime';

export const waters = [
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

type Water = (typeof waters)[number];

const watersADay = 3;

const tell = (message: string) => alert('', message, [{ text: '확인' }]);

interface Outcome {
  onExchanged: (source: string) => void;
  /** The buyer has no plant to water yet. */
  onFarmMissing: () => void;
}

/** Gives the farming game's water for points, three times a day each. */
export function useWaterExchange({ onExchanged, onFarmMissing }: Outcome) {
  // Until the backend has told, nobody is offered what they can't have.
  const [today, setToday] = useState<Record<Water['type'], number>>();
  const [, run] = useOneAtATime();
  useEffect(() => {
    BackendApis.getTodayRewards().then((answer) => {
      const { getWater10gTodayList = [], getWater120gTodayList = [] } = answer?.result ?? {};
      setToday({ '10g': getWater10gTodayList.length, '120g': getWater120gTodayList.length });
    });
  }, []);

  const exchange = async ({ type, source, cost }: Water) => {
    const answer = await BackendApis.setGrovioWaterPoint(type, dailyCheckIn);
    switch (answer?.status) {
      case 200:
        setToday((before) => before && { ...before, [type]: before[type] + 1 });
        UserStore.setAccumulatedPoints(UserStore.accumulatedPoints - cost);
        return onExchanged(source);
      case 402:
        return onFarmMissing();
      case 403:
        return tell('그로비오 물은 하루에 3번 교환 가능해요\n 내일 다시 시도해주세요');
      default:
        // It may have been taken all the same.
        UserStore.loadAccumulatedPoints();
        return tell('서버 오류가 발생했어요\n 잠시 후 다시 시도해주세요');
    }
  };
  return {
    /** How often today it can still be had; nothing until that is known. */
    leftToday: (type: Water['type']) => today && Math.max(0, watersADay - today[type]),
    exchange: (water: Water) => run(() => exchange(water)),
  };
}
