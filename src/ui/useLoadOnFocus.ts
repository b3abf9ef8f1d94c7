import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadDeduplicated, onceLoaded } from '../stores/sync/retryingLoader';

/**
 * Loads data into a store whenever the screen is focused. `request` has to be stable, and to return `undefined` after a
 * failure. If `request` only wraps the store's loader, pass the loader as `backgroundRequest`.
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
