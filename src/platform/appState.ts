import { AppState, type AppStateStatus } from 'react-native';

export const currentAppState = (): AppStateStatus => AppState.currentState;

/** Returns an unsubscribe function. In the browser, the state is "background" while the page is hidden. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}

/** Runs `callback` now, or as soon as the app returns to the foreground. Returns a function that cancels the call. */
export function runInForeground(callback: () => void): () => void {
  if (currentAppState() !== 'background') {
    callback();
    return () => {};
  }
  const stop = onAppStateChange((state) => {
    if (state !== 'active') return;
    stop();
    callback();
  });
  return stop;
}
