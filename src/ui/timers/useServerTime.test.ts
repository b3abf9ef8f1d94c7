import { renderHook, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { useServerClockOffset, useServerTime } from './useServerTime';

const backend = testBackend();

test('uses the server time on a phone with a wrong clock', async () => {
  const hour = 3_600_000;
  await backend.simulate('clock', { now: new Date(Date.now() + 5 * hour).toISOString() });
  const { result } = renderHook(() =>
    useServerTime((now) => Math.round((now - Date.now()) / hour)),
  );
  await waitFor(() => expect(result.current).toBe(5));
  expect(Math.round(renderHook(useServerClockOffset).result.current! / hour)).toBe(5);
});

test('several components share one request for the server time, even if the request fails', async () => {
  const path = '/legacy/api/v1/users/daily-check-in/now';
  await backend.callLocalApi('rules', { path, status: 503 });
  for (const _countdown of [1, 2, 3]) {
    const { result } = renderHook(useServerClockOffset);
    await waitFor(() => expect(result.current).toBe(0));
  }
  expect(await backend.waitForRequests(path)).toHaveLength(1);
});
