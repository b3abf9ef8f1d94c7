import { useEffect, useState } from 'react';
import { isValidTimeDealHour, TIME_DEAL_CLOSE_HOUR } from './timeDealHours';
import { useTimeDealTimeState } from './useTimeDealTimeState';

/** The hour that is running, or the one after it. */
export type TimeDealTab = 'current' | 'next';

/** Which hour the buyer looks at. When there is no next one, they are brought back. */
function useTimeDealScreenTabState({ enableNextTime }: { enableNextTime: boolean }) {
  const [selectedTab, setTabType] = useState<TimeDealTab>('current');
  useEffect(() => {
    if (!enableNextTime) setTabType('current');
  }, [enableNextTime]);
  return { tabType: enableNextTime ? selectedTab : 'current', setTabType };
}

/** Which hour it is, and which one the buyer looks at. */
export function useTimeDealScreenState() {
  const currentHour = useTimeDealTimeState();
  const isValidHour = isValidTimeDealHour(currentHour);
  const isLastHour = currentHour === TIME_DEAL_CLOSE_HOUR;
  const tab = useTimeDealScreenTabState({ enableNextTime: isValidHour && !isLastHour });
  return { currentHour, isValidHour, isLastHour, ...tab };
}
