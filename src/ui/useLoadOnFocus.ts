import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadDeduplicated, onceLoaded } from '../stores/sync/retryingLoader';

/**
 * Loads something into a store each time that the screen is seen, and tells whether it came: what is empty because nobody
 * knows is not shown as empty. `request`, the same function each time, ends with nothing when it fails. What has come once
 * stays. `backgroundRequest` is what the shop goes on asking for by itself, if `request` only leads to that.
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
