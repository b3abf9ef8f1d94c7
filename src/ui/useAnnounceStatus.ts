import { useEffect } from 'react';
import { announce } from '../platform/announce';
import { useFocusCheck } from './useFocusCheck';

/** Announces to screen reader users how loading has ended, unless they have moved on to another screen or tab. */
export function useAnnounceStatus(message: string | false) {
  const isFocused = useFocusCheck();
  useEffect(() => {
    if (message && isFocused()) announce(message);
  }, [message, isFocused]);
}
