import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { type BackKeyListener, onBackKey } from '../platform/backKey';

/**
 * Lets a screen answer the back key while it is the one in front. The handler returns true when it did. The screen is
 * not drawn anew when another one covers it: that one would have to wait.
 */
export function useAndroidBack(handler?: BackKeyListener | null) {
  const latestHandler = useRef(handler);
  latestHandler.current = handler;
  const hasHandler = Boolean(handler);
  useFocusEffect(
    useCallback(
      () => (hasHandler ? onBackKey(() => latestHandler.current?.() ?? false) : undefined),
      [hasHandler],
    ),
  );
}
