import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadDeduplicated, onceLoaded } from '../../stores/sync/retryingLoader';

/**
 * Loads data into a store whenever the screen is focused. `request` must be stable and return a falsy value after a
 * failure.
 */
export function useLoadOnFocus(
  request: () => Promise<unknown>,
  /**
   * If `request` calls a loader from `createRetryingLoader`, pass that loader here. The screen then notices when a
   * retry succeeds.
   */
  backgroundRequest = request,
) {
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
