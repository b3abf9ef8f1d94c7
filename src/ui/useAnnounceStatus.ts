import { useEffect } from 'react';
import { announce } from '../platform/announce';
import { useFocusCheck } from './useFocusCheck';

/** Tells a listener what has come of the waiting, unless they have gone on to another screen or tab. */
export function useAnnounceStatus(message: string | false) {
  const isFocused = useFocusCheck();
  useEffect(() => {
    if (message && isFocused()) announce(message);
  }, [message, isFocused]);
}
