/*
 * Runs `startSession` against a test backend, then reads the resulting user and token from
 * `UserStore` and `AuthStore`. Rules make the backend hold, drop or refuse a chosen request, and
 * `times: 1` limits a rule to one request, so that the retry or the next start gets through.
 */
import { testBackend } from '../../backend/startTestBackend';
import { replicaLagMs } from '../net/timeouts';
import { AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { abandonSessionStart, startSession } from './startSession';

const backend = testBackend();
beforeAll(setUpRequestSession);

test('concurrent starts register one guest', async () => {
  await Promise.all([startSession(), startSession()]);
  // The second call returns the promise that is still in flight, so it sends no request of its
  // own.
  expect(await backend.callLocalApi('requests?path=/users/pre-login')).toHaveLength(1);
  expect(UserStore.userInfo._id).toBeTruthy();
});

test("a late response to an abandoned guest registration doesn't replace the current guest", async () => {
  const path = '/users/pre-login';
  await backend.callLocalApi('rules', { path, hold: true, times: 1 });
  const givenUp = startSession();
  await backend.waitUntilHeld(path);
  // Without this call, the next `startSession` would wait for the held request too.
  abandonSessionStart();

  await startSession();
  const { _id } = UserStore.userInfo;
  const { token } = AuthStore;
  await backend.clearRules();
  // Lets the late response arrive before the stores are compared with the values saved above.
  await givenUp;
  expect(_id).toBeTruthy();
  expect(UserStore.userInfo._id).toBe(_id);
  expect(AuthStore.token).toBe(token);
});

test('loads the user even if one request is lost', async () => {
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', drop: true, times: 1 });
  await startSession();
  expect(UserStore.userInfo._id).toBeTruthy();
});

test('replaces an expired session with a guest session', async () => {
  await startSession();
  const userId = UserStore.userInfo._id;
  // Moves the clock, because a 401 response doesn't end a session that has just begun.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * replicaLagMs);
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', status: 401, times: 1 });
  await startSession();
  clock.mockRestore();
  expect(AuthStore.token).toBeTruthy();
  expect(UserStore.userInfo._id).not.toBe(userId);
});
