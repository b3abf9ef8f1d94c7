import type { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { AuthStore } from './AuthStore';
import { setUpRequestSession } from './setUpRequestSession';
import { UserStore } from './UserStore';

/** Starts a session without loading the user's data. For tests only. */
export async function startSessionForTest(
  backend: ReturnType<typeof testBackend>,
  userFields: object = {},
) {
  const { token, user } = await backend.simulate('user', userFields);
  AuthStore.setToken(token);
  return user;
}

export async function signInForTest(
  backend: ReturnType<typeof testBackend>,
  userFields: object = {},
) {
  setUpRequestSession();
  await startSessionForTest(backend, userFields);
  await UserStore.loadUserInfo();
}

export async function enterAsGuestForTest() {
  setUpRequestSession();
  const response = await BackendApis.registerUserWithoutLogin({}, 'android');
  AuthStore.setToken(response!.data!.token);
  await UserStore.loadUserInfo();
}
