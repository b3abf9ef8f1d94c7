import type { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { AuthStore } from './AuthStore';
import { connectRequests } from './connectRequests';
import { UserStore } from './UserStore';

/** For tests only: signs in as a member whose record holds this. */
export async function signInForTest(backend: ReturnType<typeof testBackend>, member: object = {}) {
  connectRequests();
  const { token } = await backend.act('user', member);
  AuthStore.setToken(token);
  await UserStore.loadUserInfo();
}

/** For tests only: opens the shop for somebody who hasn't signed in. */
export async function enterAsGuest() {
  connectRequests();
  const answer = await BackendApis.registerUserWithoutLogin({}, 'android');
  AuthStore.setToken(answer!.data!.token);
  await UserStore.loadUserInfo();
}
