import { testBackend } from '../../../backend/startTestBackend';
import { connectRequests } from '../connectRequests';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(connectRequests);

test('points from before an exchange do not come back with an answer that was overtaken', async () => {
  const path = '/users/daily-check-in';
  const answer = (totalCheckInPoints: number, more: object) =>
    backend.local('rules', {
      path,
      times: 1,
      body: { status: 200, data: [{ totalCheckInPoints }] },
      ...more,
    });
  await answer(900, { delayMs: 200 });
  await answer(400, {});
  const late = UserStore.loadAccumulatedPoints();
  while (!(await backend.requests(path)).length);
  await UserStore.loadAccumulatedPoints();
  expect(await late).toBe(true);
  expect(UserStore.accumulatedPoints).toBe(400);
});
