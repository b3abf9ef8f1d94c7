import { useEffect, useRef } from 'react';
import { rolloverDelayMs } from '../../stores/serverClock';
import { useTenMinDeal } from './useTenMinDeal';

/** Draws nothing, and tells when a sale begins or ends before the buyer's eyes. */
export function TenMinDealWatcher({ onTurn }: { onTurn: () => void }) {
  const { state } = useTenMinDeal();
  const latest = useRef({ state, onTurn });
  latest.current.onTurn = onTurn;
  useEffect(() => {
    const before = latest.current.state;
    latest.current.state = state;
    if (!before || !state || before === state) return;
    const timer = setTimeout(() => latest.current.onTurn(), rolloverDelayMs);
    return () => clearTimeout(timer);
  }, [state]);
  return null;
}
