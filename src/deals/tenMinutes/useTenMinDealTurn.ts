import { useEffect, useRef } from 'react';
import { useTenMinDeal } from './useTenMinDeal';

/** Tells when a sale begins or ends before the buyer's eyes. */
export function useTenMinDealTurn(enabled: boolean, onTurn: () => void) {
  const { state } = useTenMinDeal(enabled);
  const latest = useRef({ state, onTurn });
  latest.current.onTurn = onTurn;
  useEffect(() => {
    const before = latest.current.state;
    latest.current.state = state;
    if (before && state && before !== state) latest.current.onTurn();
  }, [state]);
}
