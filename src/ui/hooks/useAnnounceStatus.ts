import { useEffect } from 'react';
import { announce } from '../../platform/announce';
import { useFocusCheck } from './useFocusCheck';

/** Announces the message only if the screen is focused. */
export function useAnnounceStatus(message: string | false) {
  const isFocused = useFocusCheck();
  useEffect(() => {
    if (message && isFocused()) announce(message);
  }, [message, isFocused]);
}
