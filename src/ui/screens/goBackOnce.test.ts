import { goBackOnce } from './goBackOnce';

test('a double tap goes back only once, even on a slow phone', async () => {
  jest.useFakeTimers();
  let now = 10_000;
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  const advanceTime = (milliseconds: number) => {
    now += milliseconds;
    return jest.advanceTimersByTimeAsync(milliseconds);
  };
  const goBack = jest.fn(() => {
    now += 2000;
  });
  goBackOnce(goBack);
  goBackOnce(goBack);
  await advanceTime(300);
  goBackOnce(goBack);
  expect(goBack).toHaveBeenCalledTimes(1);

  await advanceTime(100);
  await advanceTime(500);
  goBackOnce(goBack);
  expect(goBack).toHaveBeenCalledTimes(2);
  jest.restoreAllMocks();
  jest.useRealTimers();
});
