/*
 * Checks that the invite quest is limited by the calendar day in Korea, not by the UTC day or by
 * 24 hours.
 */
import { testBackend } from '../startTestBackend';

const backend = testBackend();

test('a quest is available again from midnight in Korea', async () => {
  const { token } = await backend.simulate('user', { phoneNumber: '01088889999' });
  const call = async (method: string, path: string) =>
    await fetch(`${backend.origin}/grovio-backend/games/${path}`, {
      method,
      headers: { 'x-access-token': token },
    });
  const canInvite = async (now: string) => {
    await backend.simulate('clock', { now });
    return (await (await call('GET', 'get-last-cleared-invite-quest-time')).json()).buttonClickable;
  };

  // In UTC, the first two times are 23:50 on 9 January and 00:10 on 10 January, so a UTC day would
  // wrongly reopen the quest. The last is 15:10 on 10 January, still the same UTC day but a new
  // one in Korea.
  expect(await canInvite('2030-01-10T08:50:00+09:00')).toBe(true);
  await call('PUT', 'cleared-invite-quest');
  expect(await canInvite('2030-01-10T09:10:00+09:00')).toBe(false);
  expect(await canInvite('2030-01-11T00:10:00+09:00')).toBe(true);
});
