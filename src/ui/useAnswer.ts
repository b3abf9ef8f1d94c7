import { useCallback, useEffect, useState } from 'react';

/**
 * Loads something into a store when the screen opens, and tells whether it came: what is empty because nobody knows is
 * not shown as empty. `request`, the same function each time, ends with nothing when it fails.
 */
export function useAnswer(request: () => Promise<unknown>) {
  const [state, setState] = useState<'awaited' | 'came' | 'failed'>('awaited');
  const load = useCallback(async () => {
    setState('awaited');
    setState((await request()) ? 'came' : 'failed');
  }, [request]);
  useEffect(() => {
    load();
  }, [load]);
  return { state, load };
}
