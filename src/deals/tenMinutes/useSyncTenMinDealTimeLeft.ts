import { useEffect } from 'react';
import type { TenMinDealTimeInfo } from '../../net/endpoints/deals';
import { MissionStore } from '../../stores/MissionStore';
import { serverNow } from '../../stores/serverClock';
import { sharedClock } from '../../ui/sharedClock';
import { formatSaleTimeLeft } from './tenMinDealState';

/** Only components that read the time from the store re-render each second. */
export function useSyncTenMinDealTimeLeft(times?: TenMinDealTimeInfo) {
  useEffect(() => {
    if (!times) return;
    const updateTimeLeft = () =>
      MissionStore.setTenMinDealTimeLeft(formatSaleTimeLeft(serverNow(), times));
    updateTimeLeft();
    const stop = sharedClock.subscribe(updateTimeLeft);
    return () => {
      stop();
      MissionStore.setTenMinDealTimeLeft('');
    };
  }, [times]);
}
