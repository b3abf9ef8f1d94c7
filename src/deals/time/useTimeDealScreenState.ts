import { useEffect, useState } from 'react';
import { hourInKorea } from '../../text/hoursInKorea';
import { useServerTime } from '../../ui/useServerTime';
import { isValidTimeDealHour, TIME_DEAL_CLOSE_HOUR } from './timeDealHours';

/** The hour that is running, or the one after it. */
export type TimeDealTab = 'current' | 'next';

/** Which hour it is, and which one the buyer looks at. After the last hour there is no next one. */
export function useTimeDealScreenState() {
  const currentHour = useServerTime(hourInKorea);
  const isValidHour = isValidTimeDealHour(currentHour);
  const isLastHour = currentHour === TIME_DEAL_CLOSE_HOUR;
  const hasNextHour = isValidHour && !isLastHour;
  const [chosenTab, setTabType] = useState<TimeDealTab>('current');
  useEffect(() => {
    if (!hasNextHour) setTabType('current');
  }, [hasNextHour]);
  const tabType = hasNextHour ? chosenTab : 'current';
  return { currentHour, isValidHour, isLastHour, tabType, setTabType };
}
