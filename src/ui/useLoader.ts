import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { loadDeduplicated, onceLoaded } from '../stores/sync/retryingLoader';

/**
 * Loads something into a store each time that the screen is seen, and tells whether it came: what is empty because nobody
 * knows is not shown as empty. `request`, the same function each time, ends with nothing when it fails. What has come once
 * stays. `kept` is what the shop goes on asking for by itself, if `request` only leads to that.
 */
export function useLoader(request: () => Promise<unknown>, kept = request) {
  const [state, setState] = useState<'awaited' | 'came' | 'failed'>('awaited');
  const load = useCallback(async () => {
    setState((before) => (before === 'came' ? before : 'awaited'));
    const answer = await loadDeduplicated(request);
    setState((before) => (answer || before === 'came' ? 'came' : 'failed'));
  }, [request]);
  useFocusEffect(
    useCallback(() => {
      load();
    }, [load]),
  );
  useFocusEffect(
    useCallback(() => {
      if (state === 'failed') return onceLoaded(kept, () => setState('came'));
    }, [state, kept]),
  );
  return { state, load };
}
