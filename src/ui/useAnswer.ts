import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

/**
 * Loads something into a store each time that the screen is seen, and tells whether it came: what is empty because nobody
 * knows is not shown as empty. `request`, the same function each time, ends with nothing when it fails. What has come once
 * stays.
 */
export function useAnswer(request: () => Promise<unknown>) {
  const [state, setState] = useState<'awaited' | 'came' | 'failed'>('awaited');
  const load = useCallback(async () => {
    setState((before) => (before === 'came' ? before : 'awaited'));
    const answer = await request();
    setState((before) => (answer || before === 'came' ? 'came' : 'failed'));
  }, [request]);
  useFocusEffect(
    useCallback(() => {
      load();
    }, [load]),
  );
  return { state, load };
}
