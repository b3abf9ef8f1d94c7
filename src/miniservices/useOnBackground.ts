import { useEffect, useEffectEvent } from 'react';
import { currentAppState, onAppStateChange } from '../platform/appState';

const pauseMs = 1000;

/** Calls when the user goes to another application, once for a quick change to and fro. */
export function useOnBackground(onLeave: () => void) {
  const handleLeave = useEffectEvent(onLeave);
  useEffect(() => {
    let previousState = currentAppState();
    let leftAt = 0;
    return onAppStateChange((state) => {
      if (previousState === 'active' && state !== 'active' && Date.now() - leftAt >= pauseMs) {
        leftAt = Date.now();
        handleLeave();
      }
      previousState = state;
    });
  }, []);
}
