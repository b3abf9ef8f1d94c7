import { testBackend } from '../startTestBackend';

const backend = testBackend();

test('a new member finishes the first quests by doing them, and is paid once for all three', async () => {
  const { data } = await backend.local('act', { do: 'user' });
  const call = async (method: string, path: string) => {
    const headers = { 'x-access-token': data.token };
    return (await fetch(`${backend.origin}/${path}`, { method, headers })).json();
  };
  const claim = () => call('POST', 'backend/users/zumivo-onboarding-reward');
  const quests = [
    'grovio-backend/games/local/planting?crop=potato',
    'backend/users/daily-check-in/check-in',
    'services/pastimes/video',
  ];
  for (const quest of quests) {
    expect((await claim()).status).toBe(400);
    expect((await call('PUT', quest)).status).toBe(200);
  }

  const reward = { shorts: 100, checkIn: 100, grovio: 1 };
  // Once more by somebody who has not heard the answer.
  for (const _ of ['first', 'second']) expect(await claim()).toEqual({ status: 200, data: reward });
  const [{ totalCheckInPoints }] = (await call('GET', 'backend/users/daily-check-in')).data;
  expect(totalCheckInPoints).toBe(200);
  expect((await call('GET', 'grovio-backend/games/local/state')).data.fertilizer).toBe(1);
});
