import { reportFailure } from '../platform/crashReporter';
import { writeStored } from '../platform/storage';
import { AUTH_TOKEN_KEY, AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';

/** `migrate` moves the guest's data. If the member can't be loaded, throws an error, and the user remains a guest. */
export async function startMemberSession(
  token: string,
  migrate?: (guestId: string) => Promise<void>,
): Promise<void> {
  const guestId = UserStore.userInfo._id;
  const guestToken = AuthStore.token;

  AuthStore.beginSession(token);
  const [status] = await UserStore.loadUserInfo();
  if (status !== 200) {
    // Another sign-in may have replaced the token during the request.
    if (AuthStore.token === token) AuthStore.setToken(guestToken);
    throw new Error(`The signed-in member could not be loaded (status ${status}).`);
  }
  // If the token can't be stored, the user has to sign in again at the next start.
  await writeStored(AUTH_TOKEN_KEY, token).catch(reportFailure);
  await migrate?.(guestId);
  await OrderStore.loadUserOrdersList();
}
