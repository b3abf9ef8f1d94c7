import { AppState, type AppStateStatus } from 'react-native';

export const currentAppState = (): AppStateStatus => AppState.currentState;

/** Returns the function that ends the listening. In the browser a hidden page is in the background. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}

/** Acts at once, or as soon as the application is in front again. Returns the function that gives that up. */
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
