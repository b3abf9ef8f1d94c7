import { AppState, type AppStateStatus } from 'react-native';

/**
 * Returns a function that simulates a change of the app state. Call `appStateInTest` before the tested code adds its
 * listeners.
 */
export function appStateInTest() {
  const listeners = new Set<(state: AppStateStatus) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) } as never;
  });
  return (state: AppStateStatus) => {
    for (const listener of [...listeners]) listener(state);
  };
}
