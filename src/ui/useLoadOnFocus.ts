import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadDeduplicated, onceLoaded } from '../stores/sync/retryingLoader';

/**
 * Loads data into a store whenever the screen is focused. For data outside of stores, use `useRelayQuery` or
 * `lists/useRestList`.
 *
 * `request` has to be the same function in every render, and return `undefined` after a failure. `backgroundRequest` is
 * the request that the store retries automatically.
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
