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

test('the time is that of the server, which is asked again after ten minutes', async () => {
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
  ['right', 0, 1],
  ['a day ahead', 24, 2],
])(
  "what ends by the time is drawn by the server's on a phone that is %s",
  async (_label, ahead, times) => {
    await putAhead(-ahead);
    const readClock = jest.fn(() => void serverNow());
    const stop = autorun(readClock);
    expect(getServerClockOffset()).toBeUndefined();
    // Nobody else has asked for the time.
    await waitFor(() => expect(getServerClockOffset()).toBeDefined());
    expect(Math.round(getServerClockOffset()! / hour) + ahead).toBe(0);
    expect(readClock).toHaveBeenCalledTimes(times);
    stop();
  },
);
