/*
 * Walks a new member through planting, check-in and a video, and checks that the reward can be
 * claimed only after all three.
 */
import { testBackend } from '../startTestBackend';

const backend = testBackend();

test('a new member completes the first quests and gets their reward', async () => {
  const { token } = await backend.simulate('user');
  // Without `data`, `JSON.stringify` returns undefined and no body is sent, which GET requires. A
  // `status` in the response's JSON replaces the HTTP status, because it is spread later.
  const call = async (method: string, path: string, data?: object) => {
    const headers = { 'x-access-token': token, 'content-type': 'application/json' };
    const body = JSON.stringify(data);
    const response = await fetch(`${backend.origin}/${path}`, { method, headers, body });
    return { status: response.status, ...(await response.json()) };
  };
  const claim = () => call('POST', 'backend/users/zumivo-onboarding-reward');
  const quests = [
    'grovio-backend/games/local/planting?crop=potato',
    'backend/users/daily-check-in/check-in',
    'services/pastimes/video',
  ];
  for (const quest of quests) {
    // Claiming before each quest proves that none, one or two completed quests aren't enough.
    expect((await claim()).status).toBe(400);
    expect((await call('PUT', quest)).status).toBe(200);
  }

  const reward = { shorts: 100, checkIn: 100, grovio: 1 };
  expect(await claim()).toEqual({ status: 200, data: reward });
  // The 200 points are the `shorts` and `checkIn` parts of the reward, 100 each.
  const [{ totalCheckInPoints }] = (await call('GET', 'backend/users/daily-check-in')).data;
  expect(totalCheckInPoints).toBe(200);
  expect((await call('GET', 'grovio-backend/games/local/state')).data.fertilizer).toBe(1);
});
