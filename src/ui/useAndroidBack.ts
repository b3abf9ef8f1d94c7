import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { type BackKeyListener, onBackKey } from '../platform/backKey';

/**
 * Lets a screen answer the back key while it is the one in front. The handler returns true when it did. The screen is
 * not drawn anew when another one covers it: that one would have to wait.
 */
export function useAndroidBack(handler?: BackKeyListener | null) {
  const latest = useRef(handler);
  latest.current = handler;
  const isAnswering = Boolean(handler);
  useFocusEffect(
    useCallback(
      () => (isAnswering ? onBackKey(() => latest.current?.() ?? false) : undefined),
      [isAnswering],
    ),
  );
}
