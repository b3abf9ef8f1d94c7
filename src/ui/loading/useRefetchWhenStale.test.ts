import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { handleAppForeground, recordAppBackground } from '../../stores/sync/resume';
import { useServerDay } from '../timers/useServerTime';
import { useRefetchWhenStale } from './useRefetchWhenStale';

afterEach(() => jest.useRealTimers());

test('after a night in the background, retries until the network is back or the screen closes', async () => {
  jest.useFakeTimers();
  jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue(undefined);
  jest.spyOn(Math, 'random').mockReturnValue(0.5);
  const refetch = jest.fn().mockResolvedValue(false);
  const { unmount } = await renderHook(() => useRefetchWhenStale(refetch));
  const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const spendTheNight = async () => {
    recordAppBackground();
    await advanceTime(8 * 3_600_000);
    await act(handleAppForeground);
  };

  await spendTheNight();
  await advanceTime(4000);
  expect(refetch).toHaveBeenCalledTimes(1);
  refetch.mockResolvedValueOnce(true);
  await advanceTime(60_000);
  expect(refetch).toHaveBeenCalledTimes(2);

  await spendTheNight();
  await unmount();
  await advanceTime(60_000);
  expect(refetch).toHaveBeenCalledTimes(3);
});

test('refetches the data of the day once if the user returns on the next day', async () => {
  jest.useFakeTimers({ now: Date.parse('2030-01-01T23:00:00+09:00') });
  jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue(undefined);
  const refetch = jest.fn().mockResolvedValue(true);
  await renderHook(() => useRefetchWhenStale(refetch, useServerDay()));
  recordAppBackground();
  jest.setSystemTime(Date.parse('2030-01-02T07:00:00+09:00'));
  await act(handleAppForeground);
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(refetch.mock.calls).toEqual([[true]]);
});
