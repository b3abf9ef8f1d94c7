import { useEffect, useEffectEvent } from 'react';
import { currentAppState, onAppStateChange } from '../platform/appState';

const pauseMs = 1000;

/** Calls `onLeave` when the app leaves the foreground, at most once a second. */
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
