import { reaction } from 'mobx';
import { askForMissing, askTogether, keepAsking, listMissing } from './keepAsking';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const second = 1000;
const minute = 60 * second;

test('what is missing is asked for once by all who need it, and by itself ever less often while it stays away', async () => {
  const request = jest.fn(async () => false);
  const load = keepAsking(request);
  await Promise.all([askTogether(load), askTogether(load)]);
  expect([request.mock.calls.length, listMissing().length]).toEqual([1, 1]);

  const stop = reaction(listMissing, askForMissing, { fireImmediately: true });
  // At once, and after 5, 15 and 35 seconds.
  for (const [passed, times] of [
    [4, 2],
    [2, 3],
    [10, 4],
    [20, 5],
    [23, 5],
  ] as const) {
    await jest.advanceTimersByTimeAsync(passed * second);
    expect(request).toHaveBeenCalledTimes(times);
  }
  // Nobody waits for as long again as the server was down.
  await jest.advanceTimersByTimeAsync(10 * minute);
  expect(request).toHaveBeenCalledTimes(15);

  // Once the server is back for one, the others needn't wait.
  const other = jest.fn().mockResolvedValue(true).mockResolvedValueOnce(false);
  request.mockResolvedValue(true);
  await keepAsking(other)();
  await jest.advanceTimersByTimeAsync(second);
  expect([request.mock.calls.length, other.mock.calls.length]).toEqual([16, 2]);
  await jest.advanceTimersByTimeAsync(10 * minute);
  expect([request.mock.calls.length, other.mock.calls.length]).toEqual([16, 2]);
  stop();
});
