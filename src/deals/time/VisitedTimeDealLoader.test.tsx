/*
 * Checks that `useVisitedTimeDeals` asks again when the hour changes, keeps its result if that
 * request fails, and then retries until it succeeds. The fake clock starts two seconds before
 * 15:00 in Korea.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RelayEnvironmentProvider } from 'react-relay';
import { Environment, Network, RecordSource, Store } from 'relay-runtime';
import { BackendApis } from '../../net/BackendApis';
import { useVisitedTimeDeals } from './VisitedTimeDealLoader';

afterEach(() => jest.useRealTimers());

test('refetches the prices when the hour changes, and retries after a failure', async () => {
  jest.useFakeTimers({ now: Date.parse('2026-05-01T14:59:58+09:00') });
  jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue(undefined);
  const visitedDealProducts = { edges: [], pageInfo: { endCursor: null, hasNextPage: false } };
  // Succeeds with an empty list unless a single call is told to fail.
  const fetchGraphQL = jest.fn(async () => ({ data: { me: { id: 'me', visitedDealProducts } } }));
  const environment = new Environment({
    network: Network.create(fetchGraphQL),
    store: new Store(new RecordSource()),
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <RelayEnvironmentProvider environment={environment}>{children}</RelayEnvironmentProvider>
  );
  const { result } = await renderHook(useVisitedTimeDeals, { wrapper });
  const advanceSeconds = (seconds: number) =>
    act(async () => jest.advanceTimersByTime(seconds * 1000));
  // The clock is now at 14:59:59, still in the old hour, so only the first request has been sent.
  await advanceSeconds(1);
  expect(result.current).toMatchObject({ items: [], state: 'end' });
  expect(fetchGraphQL).toHaveBeenCalledTimes(1);
  fetchGraphQL.mockRejectedValueOnce(new Error('overloaded'));
  // Moves to 15:00:04, which leaves room for the short delay after the full hour.
  await advanceSeconds(5);
  expect(fetchGraphQL).toHaveBeenCalledTimes(2);
  expect(result.current).toMatchObject({ items: [], state: 'end' });
  // The first minute brings the retry, which succeeds. The second minute must add no request.
  for (let times = 0; times < 2; times++) {
    await advanceSeconds(60);
    expect(fetchGraphQL).toHaveBeenCalledTimes(3);
  }
});
