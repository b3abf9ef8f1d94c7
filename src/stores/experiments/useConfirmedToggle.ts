import { useEffect, useState } from 'react';
import { loadDeduplicated } from '../sync/retryingLoader';
import { UserStore } from '../UserStore';

/**
 * Returns whether a feature is on, or `undefined` while that isn't certain. A link may open the feature's screen before
 * the toggles have loaded. So if the feature seems to be off, the hook loads the toggles again. If that fails, the hook
 * throws, and the screen shows an error with a retry button. Use it in an `observer`.
 */
export function useConfirmedToggle(isOn: boolean): boolean | undefined {
  const [state, setState] = useState<'awaited' | 'came' | 'failed'>('awaited');
  useEffect(() => {
    if (isOn || state !== 'awaited') return;
    loadDeduplicated(UserStore.loadToggles).then((toggles) =>
      setState(toggles ? 'came' : 'failed'),
    );
  }, [isOn, state]);
  if (!isOn && state === 'failed') throw new Error('The toggles could not be loaded.');
  return isOn || (state === 'came' ? false : undefined);
}
