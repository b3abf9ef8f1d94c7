/*
 * Checks on fake time when failed loads are retried: after growing pauses, once another load
 * recovers, or, for on-demand loads, when a screen needs the data. Background retrying starts
 * before each test and stops after it. The call counts of mocked requests show whether a retry has
 * happened.
 */
import {
  createRetryingLoader,
  loadDeduplicated,
  onceLoaded,
  retryFailedLoads,
  startRetrying,
} from './retryingLoader';

let stop: () => void;
beforeEach(() => {
  jest.useFakeTimers();
  stop = startRetrying();
});
afterEach(() => {
  stop();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

// The pauses triple up to the third. The fourth is shorter than that: in the middle row, 270
// seconds lead to 600, not 810.
test.each([
  [0, [15, 45, 135, 300]],
  [0.5, [30, 90, 270, 600]],
  [0.999, [45, 135, 405, 900]],
])('retries with exponential backoff and jitter (`Math.random()`: %d)', async (chance, pauses) => {
  jest.spyOn(Math, 'random').mockReturnValue(chance);
  const timeoutSeconds = 15;
  const request = jest.fn(
    () => new Promise<boolean>((resolve) => setTimeout(resolve, timeoutSeconds * 1000, false)),
  );
  const load = createRetryingLoader(request);
  await Promise.all([loadDeduplicated(load), loadDeduplicated(load), pass(timeoutSeconds)]);
  let times = 1;
  for (const pause of pauses) {
    await pass(pause - 1);
    expect(request).toHaveBeenCalledTimes(times);
    // The retry starts after the last second and fails 15 seconds later, which is when the next
    // pause begins.
    await pass(1 + timeoutSeconds);
    expect(request).toHaveBeenCalledTimes(++times);
  }
});

test('when one retry succeeds, other failed loads are retried immediately', async () => {
  const requests = [1, 2].map(() => jest.fn().mockResolvedValue(true).mockResolvedValueOnce(false));
  const [load, otherLoad] = requests.map((request) => createRetryingLoader(request));
  await Promise.all([load!(), otherLoad!()]);
  // This success after a failure ends the other load's backoff too, so its second call comes long
  // before its own pause is over.
  await load!();
  for (const seconds of [1, 3600]) {
    await pass(seconds);
    for (const request of requests) expect(request).toHaveBeenCalledTimes(2);
  }
});

test('with `isOnDemand`, a failed load is retried only when a screen opens or waits for the data', async () => {
  const request = jest.fn().mockResolvedValue(false);
  const load = createRetryingLoader(request, { isOnDemand: true });
  await load();
  await pass(3600);
  expect(request).toHaveBeenCalledTimes(1);
  retryFailedLoads();
  await pass(0);
  expect(request).toHaveBeenCalledTimes(2);
  // After the second failure, opening another screen doesn't end the backoff.
  retryFailedLoads();
  expect(request).toHaveBeenCalledTimes(2);

  const show = jest.fn();
  const leave = onceLoaded(load, show);
  request.mockResolvedValue(true);
  // The pause after a second failure is at most about 135 seconds, as the table above shows for
  // the highest random value.
  await pass(135);
  expect(request).toHaveBeenCalledTimes(3);
  expect(show).toHaveBeenCalledTimes(1);
  leave();
});
