import { AppState, type AppStateStatus } from 'react-native';

export const currentAppState = (): AppStateStatus => AppState.currentState;

/** Returns the function that ends the listening. In the browser a hidden page is in the background. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
