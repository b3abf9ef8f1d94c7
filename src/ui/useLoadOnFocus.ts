import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadDeduplicated, onceLoaded } from '../stores/sync/retryingLoader';

/**
 * Loads data into a store whenever the screen is focused. `state` tells whether the data has loaded, so that missing
 * data isn't shown as an empty list. For data outside of stores, use `useRelayQuery` or `lists/useRestList`.
 *
 * - `request`: has to be stable, and to return nothing if it fails. After the first success, a failure doesn't change
 *   `state`.
 * - `backgroundRequest`: the request that the store retries automatically, if `request` only wraps it.
 */
export function useLoadOnFocus(request: () => Promise<unknown>, backgroundRequest = request) {
  const [state, setState] = useState<'awaited' | 'came' | 'failed'>('awaited');
  const load = useCallback(async () => {
    setState((previous) => (previous === 'came' ? previous : 'awaited'));
    const result = await loadDeduplicated(request);
    setState((previous) => (result || previous === 'came' ? 'came' : 'failed'));
  }, [request]);
  useFocusEffect(
    useCallback(() => {
      load();
    }, [load]),
  );
  useFocusEffect(
    useCallback(() => {
      if (state === 'failed') return onceLoaded(backgroundRequest, () => setState('came'));
    }, [state, backgroundRequest]),
  );
  return { state, load };
}
