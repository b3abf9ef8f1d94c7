import { testBackend } from '../../backend/startTestBackend';
import { replicaLagMs } from '../net/timeouts';
import { AuthStore } from '../stores/AuthStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { UserStore } from '../stores/UserStore';
import { abandonSessionStart, startSession } from './startSession';

const backend = testBackend();
beforeAll(setUpRequestSession);

test('whoever asks while a start runs gets the same guest', async () => {
  await Promise.all([startSession(), startSession()]);
  expect(await backend.callLocalApi('requests?path=/users/pre-login')).toHaveLength(1);
  expect(UserStore.userInfo._id).toBeTruthy();
});

test('a registration that answers after the next start has begun brings nobody', async () => {
  const path = '/users/pre-login';
  await backend.callLocalApi('rules', { path, hold: true, times: 1 });
  const givenUp = startSession();
  await backend.waitUntilHeld(path);
  abandonSessionStart();

  await startSession();
  const { _id } = UserStore.userInfo;
  const { token } = AuthStore;
  await backend.clearRules();
  await givenUp;
  expect(_id).toBeTruthy();
  expect(UserStore.userInfo._id).toBe(_id);
  expect(AuthStore.token).toBe(token);
});

test('a start brings its user although one answer gets lost', async () => {
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', drop: true, times: 1 });
  await startSession();
  expect(UserStore.userInfo._id).toBeTruthy();
});

test('an expired session gives way to a guest in the same start', async () => {
  await startSession();
  const userId = UserStore.userInfo._id;
  // A new one can't have expired.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * replicaLagMs);
  await backend.callLocalApi('rules', { path: '/legacy/api/v1/users/me', status: 401, times: 1 });
  await startSession();
  clock.mockRestore();
  expect(AuthStore.token).toBeTruthy();
  expect(UserStore.userInfo._id).not.toBe(userId);
});
