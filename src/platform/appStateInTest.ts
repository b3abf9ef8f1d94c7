import { AppState, type AppStateStatus } from 'react-native';

/**
 * For tests only: gives what sends the application to the background and brings it back. Only what begins to listen
 * afterwards hears of it.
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
