import { askForMissing, askTogether, countMissing, keepAsking } from './keepAsking';

test('what is missing is asked for once by all who need it, and ever less often while it stays away', async () => {
  const clock = jest.spyOn(performance, 'now').mockReturnValue(0);
  const request = jest.fn(async () => false);
  const load = keepAsking(request);
  await Promise.all([askTogether(load), askTogether(load)]);
  expect([request.mock.calls.length, countMissing()]).toEqual([1, 1]);

  for (let second = 0; second < 60; second++) {
    clock.mockReturnValue(second * 1000);
    askForMissing();
    askForMissing();
    await new Promise(setImmediate);
  }
  // At once, and after 5, 15 and 35 seconds.
  expect(request).toHaveBeenCalledTimes(5);

  request.mockResolvedValue(true);
  await load();
  askForMissing();
  expect([request.mock.calls.length, countMissing()]).toEqual([6, 0]);
});
