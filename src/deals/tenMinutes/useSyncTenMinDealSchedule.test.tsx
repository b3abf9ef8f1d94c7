import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { setDateOffset } from '../../../backend/setDateOffset';
import { BackendApis } from '../../net/BackendApis';
import { queryClient } from '../../stores/queryClient';
import { useSyncTenMinDealSchedule } from './useSyncTenMinDealSchedule';

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

afterEach(() => setDateOffset(0));

test('keeps the previous sale times if a refetch fails', async () => {
  const hourMs = 60 * 60 * 1000;
  const isoTimeIn = (hours: number) => new Date(Date.now() + hours * hourMs).toISOString();
  const getTenMinDealStartTime = jest
    .spyOn(BackendApis, 'getTenMinDealStartTime')
    .mockResolvedValueOnce({
      status: 200,
      data: {
        startTimeAM: isoTimeIn(-1),
        endTimeAM: isoTimeIn(1),
        startTimePM: isoTimeIn(2),
        endTimePM: isoTimeIn(3),
      },
    });
  const { result } = await renderHook(useSyncTenMinDealSchedule, { wrapper });
  await waitFor(() => expect(result.current.state).toBe('now'));

  getTenMinDealStartTime.mockResolvedValue(undefined);
  await act(async () => {
    await queryClient.refetchQueries();
    // React Query notifies its observers asynchronously.
    await new Promise((resolve) => setTimeout(resolve));
  });
  expect(getTenMinDealStartTime).toHaveBeenCalledTimes(3);
  expect(result.current).toMatchObject({ state: 'now', hasFailed: false });

  // The times are refetched after midnight.
  setDateOffset(24 * hourMs);
  await waitFor(() => expect(getTenMinDealStartTime).toHaveBeenCalledTimes(5), { timeout: 10_000 });
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  expect(result.current).toMatchObject({ state: 'after', hasFailed: false });
});
