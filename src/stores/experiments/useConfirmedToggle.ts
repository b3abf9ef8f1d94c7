import { useEffect, useState } from 'react';
import { loadDeduplicated } from '../sync/retryingLoader';
import { UserStore } from '../UserStore';

/**
 * Whether something is open that the server's switches decide. A link may open its screen before they have come, so a
 * "no" counts only once they were asked for again; until then nothing is known. Without an answer the screen fails, and
 * offers to try again. For observers.
 */
export function useConfirmedToggle(isOn: boolean): boolean | undefined {
  const [state, setState] = useState<'awaited' | 'came' | 'failed'>('awaited');
  useEffect(() => {
    if (isOn || state !== 'awaited') return;
    loadDeduplicated(UserStore.loadToggles).then((toggles) =>
      setState(toggles ? 'came' : 'failed'),
    );
  }, [isOn, state]);
  if (!isOn && state === 'failed') throw new Error('The switches could not be loaded.');
  return isOn || (state === 'came' ? false : undefined);
}
