import { useEffect, useState } from 'react';
import { isValidTimeDealHour, TIME_DEAL_CLOSE_HOUR } from './timeDealHours';
import { useTimeDealTimeState } from './useTimeDealTimeState';

/** The tab of the current hour or of the next hour. */
export type TimeDealTab = 'current' | 'next';

/** Manages the selected tab. Returns to the current hour if the next hour has no deals. */
function useTimeDealScreenTabState({ enableNextTime }: { enableNextTime: boolean }) {
  const [selectedTab, setTabType] = useState<TimeDealTab>('current');
  useEffect(() => {
    if (!enableNextTime) setTabType('current');
  }, [enableNextTime]);
  return { tabType: enableNextTime ? selectedTab : 'current', setTabType };
}

export function useTimeDealScreenState() {
  const currentHour = useTimeDealTimeState();
  const isValidHour = isValidTimeDealHour(currentHour);
  const isLastHour = currentHour === TIME_DEAL_CLOSE_HOUR;
  const tab = useTimeDealScreenTabState({ enableNextTime: isValidHour && !isLastHour });
  return { currentHour, isValidHour, isLastHour, ...tab };
}
