import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { announce } from '../platform/announce';

/** Tells a listener which screen has opened. One that lies below another keeps quiet. */
export function useSpokenTitle(title?: string | null) {
  const { isFocused } = useNavigation();
  useEffect(() => {
    if (title && isFocused()) announce(title);
  }, [title, isFocused]);
}
