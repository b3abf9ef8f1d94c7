import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { mockDate } from '../../../backend/mockDate';
import { BackendApis } from '../../net/BackendApis';
import { queryClient } from '../../stores/queryClient';
import { useTenMinDeal } from './useTenMinDeal';

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

afterEach(() => mockDate(0));

test('times that are known stay good when another screen or the next day asks in vain', async () => {
  const hour = 60 * 60 * 1000;
  const at = (hours: number) => new Date(Date.now() + hours * hour).toISOString();
  const ask = jest.spyOn(BackendApis, 'getTenMinDealStartTime').mockResolvedValueOnce({
    status: 200,
    data: { startTimeAM: at(-1), endTimeAM: at(1), startTimePM: at(2), endTimePM: at(3) },
  });
  const { result } = await renderHook(useTenMinDeal, { wrapper });
  await waitFor(() => expect(result.current.state).toBe('now'));

  ask.mockResolvedValue(undefined);
  await act(async () => {
    await queryClient.refetchQueries();
    // The cache tells its readers a turn later.
    await new Promise((done) => setTimeout(done));
  });
  expect(ask).toHaveBeenCalledTimes(3);
  expect(result.current).toMatchObject({ state: 'now', hasFailed: false });

  // At midnight all phones ask.
  mockDate(24 * hour);
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(5), { timeout: 10_000 });
  await act(() => new Promise((done) => setTimeout(done)));
  expect(result.current).toMatchObject({ state: 'after', hasFailed: false });
});
