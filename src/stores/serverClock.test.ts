import { waitFor } from '@testing-library/react-native';
import { autorun } from 'mobx';
import { testBackend } from '../../backend/startTestBackend';
import {
  createSelfCorrectingDate,
  getServerClockOffset,
  readServerClock,
  serverNow,
  waitForServerDates,
} from './serverClock';

const backend = testBackend();
const hour = 3_600_000;
const putAhead = (hours: number) =>
  backend.simulate('clock', { now: new Date(Date.now() + hours * hour).toISOString() });

test("uses the server's time, and reads it again after ten minutes", async () => {
  const countRequests = async () =>
    (await backend.callLocalApi('requests?path=/legacy/api/v1/users/daily-check-in/now')).length;
  const lead = () => (serverNow() - Date.now()) / hour;

  await putAhead(2);
  expect(lead()).toBeCloseTo(0, 1);
  const earlyDate = createSelfCorrectingDate();
  await waitForServerDates();
  expect(lead()).toBeCloseTo(2, 1);
  expect(Math.round(getServerClockOffset()! / hour)).toBe(2);
  expect(Math.round((earlyDate.getTime() - Date.now()) / hour)).toBe(2);

  await putAhead(3);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 9 * 60_000);
  await readServerClock();
  expect(lead()).toBeCloseTo(2, 1);
  expect(await countRequests()).toBe(1);
  clock.mockReturnValue(Date.now() + 2 * 60_000);
  await readServerClock();
  expect(await countRequests()).toBe(2);
  clock.mockRestore();
});

test.each([
  ["doesn't notify observers if the phone's clock is right", 0, 1],
  ["notifies observers if the phone's clock is a day ahead", 24, 2],
])('%s', async (_label, ahead, times) => {
  await putAhead(-ahead);
  const readClock = jest.fn(() => void serverNow());
  const stop = autorun(readClock);
  expect(getServerClockOffset()).toBeUndefined();
  // Waits for the server's time, which `serverNow` has requested.
  await waitFor(() => expect(getServerClockOffset()).toBeDefined());
  expect(Math.round(getServerClockOffset()! / hour) + ahead).toBe(0);
  expect(readClock).toHaveBeenCalledTimes(times);
  stop();
});
