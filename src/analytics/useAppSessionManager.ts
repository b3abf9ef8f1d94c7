import { useCallback, useEffect } from 'react';
import { onAppStateChange } from '../platform/appState';
import type { AppSessionCore } from './AppSessionCore';

export function useAppSessionManager(sessionCore: AppSessionCore) {
  useEffect(
    () =>
      onAppStateChange((state) => {
        if (state === 'active') sessionCore.reload();
        else sessionCore.updateLastActiveTime();
      }),
    [sessionCore],
  );
  return { onPageChanged: useCallback(() => sessionCore.updateLastActiveTime(), [sessionCore]) };
}
