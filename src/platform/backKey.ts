import { BackHandler } from 'react-native';
import { useListener } from './useListener';

/** Returns whether the listener has handled the key. If so, listeners that were added earlier aren't called. */
export type BackKeyListener = () => boolean;

/** The listener that was added last is called first. Returns an unsubscribe function. */
export function onBackKey(listener: BackKeyListener): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}

export const useBackKey = (listener: BackKeyListener, active = true): void =>
  useListener(onBackKey, listener, active);

/** The browser version returns `false`, because it can't close the app. */
export function closeApp(): boolean {
  BackHandler.exitApp();
  return true;
}
