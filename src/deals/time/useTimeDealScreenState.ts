/*
 * Derives from the hour in Korea which hourly deals can be shown, and keeps the selected tab. The
 * next hour can be chosen from 7 to 21, but not at 22.
 */
import { useEffect, useState } from 'react';
import { useTimeDealTimeState } from '../../ui/timers/useServerTime';
import { isValidTimeDealHour, TIME_DEAL_CLOSE_HOUR } from './timeDealHours';

export type TimeDealTab = 'current' | 'next';

function useTimeDealScreenTabState({ enableNextTime }: { enableNextTime: boolean }) {
  const [selectedTab, setTabType] = useState<TimeDealTab>('current');
  useEffect(() => {
    if (!enableNextTime) setTabType('current');
  }, [enableNextTime]);
  // Checked here too, because the effect runs only after a render. The effect clears the stored
  // choice, so 'next' doesn't come back the next morning.
  return { tabType: enableNextTime ? selectedTab : 'current', setTabType };
}

export function useTimeDealScreenState() {
  const currentHour = useTimeDealTimeState();
  const isValidHour = isValidTimeDealHour(currentHour);
  const isLastHour = currentHour === TIME_DEAL_CLOSE_HOUR;
  const tab = useTimeDealScreenTabState({ enableNextTime: isValidHour && !isLastHour });
  return { currentHour, isValidHour, isLastHour, ...tab };
}
