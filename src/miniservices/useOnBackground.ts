import { useEffect, useEffectEvent } from 'react';
import { currentAppState, onAppStateChange } from '../platform/appState';

const pauseMs = 1000;

/** Calls when the user goes to another application, once for a quick change to and fro. */
export function useOnBackground(onLeave: () => void) {
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    let last = currentAppState();
    let leftAt = 0;
    return onAppStateChange((state) => {
      if (last === 'active' && state !== 'active' && Date.now() - leftAt >= pauseMs) {
        leftAt = Date.now();
        leave();
      }
      last = state;
    });
  }, []);
}
