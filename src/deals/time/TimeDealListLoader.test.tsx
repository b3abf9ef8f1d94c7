/*
 * Checks that `useTimeDeals` repeats a failed request while its screen has focus, stops without
 * focus and asks again when focus returns. It runs in a Relay environment whose network always
 * fails, with a small hand-made navigation object, and fake timers skip the waits.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RelayEnvironmentProvider } from 'react-relay';
import { Environment, Network, RecordSource, Store } from 'relay-runtime';
import { useTimeDeals } from './TimeDealListLoader';

afterEach(() => jest.useRealTimers());

test('retries a failed request only while the screen is focused', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const fetchGraphQL = jest.fn().mockRejectedValue(new Error('overloaded'));
  const environment = new Environment({
    network: Network.create(fetchGraphQL),
    store: new Store(new RecordSource()),
  });
  let isFocused = true;
  // `addListener` ignores the event name, so every listener that is added through this navigation
  // object lands in this one set.
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_event: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={navigation as never}>
      <RelayEnvironmentProvider environment={environment}>{children}</RelayEnvironmentProvider>
    </NavigationContext>
  );
  const deals = {
    tab: 'current',
    hasNextTime: true,
    categoryId: -1,
    listKey: '',
    wasLoaded: false,
  };
  await renderHook(() => useTimeDeals(deals as Parameters<typeof useTimeDeals>[0]), { wrapper });
  const advanceSeconds = (seconds: number) =>
    act(async () => jest.advanceTimersByTimeAsync(seconds * 1000));
  // The zero steps let pending promises settle, and the 46 seconds between them cover the wait
  // before the first retry. That makes two requests: the first one and one retry.
  for (const seconds of [0, 46, 0]) await advanceSeconds(seconds);
  expect(fetchGraphQL).toHaveBeenCalledTimes(2);
  isFocused = false;
  await advanceSeconds(3600);
  expect(fetchGraphQL).toHaveBeenCalledTimes(2);
  isFocused = true;
  await act(async () => {
    // Loops over a copy, because a listener may add or remove listeners while it runs.
    for (const listener of [...listeners]) listener();
  });
  expect(fetchGraphQL).toHaveBeenCalledTimes(3);
});
