import { useEffect, useState } from 'react';
import { loadDeduplicated } from '../sync/retryingLoader';
import { UserStore } from '../UserStore';

/** Returns `undefined` instead of `false` until the toggles have loaded. Throws if loading fails. */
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
