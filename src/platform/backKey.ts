import { BackHandler } from 'react-native';
import { useListener } from './useListener';

/** Answers true when it has used the press, so that nobody older hears of it. */
export type BackKeyListener = () => boolean;

/** Listens until the returned function is called. The newest listener is asked first. */
export function onBackKey(listener: BackKeyListener): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}

/** Listens while `active` is true. A screen passes whether it is the one in front. */
export const useBackKey = (listener: BackKeyListener, active = true): void =>
  useListener(onBackKey, listener, active);

/** Leaves the application. Answers whether that could be done. */
export function closeApp(): boolean {
  BackHandler.exitApp();
  return true;
}
