import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { type BackKeyListener, onBackKey } from '../../platform/backKey';

/** `handler` returns whether it has handled the key. */
export function useAndroidBack(handler?: BackKeyListener | null) {
  const latestHandler = useRef(handler);
  latestHandler.current = handler;
  const hasHandler = Boolean(handler);
  // Not `useIsFocused`, which would re-render the screen whenever another screen opens.
  useFocusEffect(
    useCallback(
      () => (hasHandler ? onBackKey(() => latestHandler.current?.() ?? false) : undefined),
      [hasHandler],
    ),
  );
}
