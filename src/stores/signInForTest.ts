import type { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { AuthStore } from './AuthStore';
import { connectRequests } from './connectRequests';
import { UserStore } from './UserStore';

/** For tests only: gives the device the session of a member whose record holds this, before anything is loaded. */
export async function startSession(backend: ReturnType<typeof testBackend>, member: object = {}) {
  const { token, user } = await backend.act('user', member);
  AuthStore.setToken(token);
  return user;
}

/** For tests only: signs in as a member whose record holds this. */
export async function signInForTest(backend: ReturnType<typeof testBackend>, member: object = {}) {
  connectRequests();
  await startSession(backend, member);
  await UserStore.loadUserInfo();
}

/** For tests only: opens the shop for somebody who hasn't signed in. */
export async function enterAsGuest() {
  connectRequests();
  const answer = await BackendApis.registerUserWithoutLogin({}, 'android');
  AuthStore.setToken(answer!.data!.token);
  await UserStore.loadUserInfo();
}
