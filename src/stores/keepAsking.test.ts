import { askForMissing, askTogether, keepAsking, listMissing } from './keepAsking';

test('what is missing is asked for once by all who need it, and ever less often while it stays away', async () => {
  const clock = jest.spyOn(performance, 'now').mockReturnValue(0);
  const request = jest.fn(async () => false);
  const load = keepAsking(request);
  await Promise.all([askTogether(load), askTogether(load)]);
  expect([request.mock.calls.length, listMissing().length]).toEqual([1, 1]);

  for (let second = 0; second < 60; second++) {
    clock.mockReturnValue(second * 1000);
    askForMissing();
    askForMissing();
    await new Promise(setImmediate);
  }
  // At once, and after 5, 15 and 35 seconds.
  expect(request).toHaveBeenCalledTimes(5);
  // Nobody waits for as long again as the server was down.
  for (let minute = 2; minute < 12; minute++) {
    clock.mockReturnValue(minute * 60_000);
    askForMissing();
    await new Promise(setImmediate);
  }
  expect(request).toHaveBeenCalledTimes(15);

  const other = jest.fn().mockResolvedValueOnce(false).mockResolvedValue(true);
  await keepAsking(other)();
  await askTogether(load);
  request.mockResolvedValue(true);
  askForMissing();
  await new Promise(setImmediate);
  expect(listMissing()).toEqual([load]);
  // Once the server is back for one, the others needn't wait.
  askForMissing();
  await new Promise(setImmediate);
  expect([request.mock.calls.length, other.mock.calls.length]).toEqual([17, 2]);
  expect(listMissing()).toEqual([]);
});
