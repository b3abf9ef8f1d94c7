import type { testBackend } from '../../backend/startTestBackend';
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
