import type { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { AuthStore } from './AuthStore';
import { setUpRequestSession } from './setUpRequestSession';
import { UserStore } from './UserStore';

/** For tests only: starts the session of a member with these fields, without loading any data. */
export async function startSessionForTest(
  backend: ReturnType<typeof testBackend>,
  userFields: object = {},
) {
  const { token, user } = await backend.simulate('user', userFields);
  AuthStore.setToken(token);
  return user;
}

/** For tests only: signs in as a member with these fields. */
export async function signInForTest(
  backend: ReturnType<typeof testBackend>,
  userFields: object = {},
) {
  setUpRequestSession();
  await startSessionForTest(backend, userFields);
  await UserStore.loadUserInfo();
}

/** For tests only: registers a new guest and loads their record. */
export async function enterAsGuestForTest() {
  setUpRequestSession();
  const response = await BackendApis.registerUserWithoutLogin({}, 'android');
  AuthStore.setToken(response!.data!.token);
  await UserStore.loadUserInfo();
}
