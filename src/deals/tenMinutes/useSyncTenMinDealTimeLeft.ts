import { useEffect } from 'react';
import type { TenMinDealTimeInfo } from '../../net/endpoints/deals';
import { MissionStore } from '../../stores/MissionStore';
import { serverNow } from '../../stores/serverClock';
import { sharedClock } from '../../ui/timers/sharedClock';
import { getSaleMinutesAndSecondsLeft } from './tenMinDealState';

/** Updates the remaining time in the store each second, so that only components that show it re-render. */
export function useSyncTenMinDealTimeLeft(times?: TenMinDealTimeInfo) {
  useEffect(() => {
    if (!times) return;
    const updateTimeLeft = () =>
      MissionStore.setTenMinDealTimeLeft(getSaleMinutesAndSecondsLeft(serverNow(), times));
    updateTimeLeft();
    const stop = sharedClock.subscribe(updateTimeLeft);
    return () => {
      stop();
      MissionStore.setTenMinDealTimeLeft('');
    };
  }, [times]);
}
