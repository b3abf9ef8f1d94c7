import { useEffect, useRef } from 'react';
import { rolloverDelayMs } from '../../stores/serverClock';
import { useSyncTenMinDealSchedule } from './useSyncTenMinDealSchedule';

export function TenMinDealWatcher({ onStateChange }: { onStateChange: () => void }) {
  const { state } = useSyncTenMinDealSchedule();
  const latestValues = useRef({ state, onStateChange });
  latestValues.current.onStateChange = onStateChange;
  useEffect(() => {
    const previousState = latestValues.current.state;
    latestValues.current.state = state;
    if (!previousState || !state || previousState === state) return;
    const timer = setTimeout(() => latestValues.current.onStateChange(), rolloverDelayMs);
    return () => clearTimeout(timer);
  }, [state]);
  return null;
}
