import { useIsFocused } from '@react-navigation/native';
import { type BackKeyListener, useBackKey } from '../platform/backKey';

/** Lets a screen answer the back key while it is the one in front. The handler returns true when it did. */
export function useAndroidBack(handler?: BackKeyListener | null) {
  const isFocused = useIsFocused();
  useBackKey(() => handler?.() ?? false, isFocused && Boolean(handler));
}
