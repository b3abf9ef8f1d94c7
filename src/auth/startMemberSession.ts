import { reportFailure } from '../platform/crashReporter';
import { writeStored } from '../platform/storage';
import { AUTH_TOKEN_KEY, AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';

/**
 * Signs the member in, and calls `migrate` to move the guest's data. If the member can't be loaded, restores the
 * guest's session and throws an error.
 */
export async function startMemberSession(
  token: string,
  migrate?: (guestId: string) => Promise<void>,
): Promise<void> {
  const guestId = UserStore.userInfo._id;
  const guestToken = AuthStore.token;

  AuthStore.beginSession(token);
  const [status] = await UserStore.loadUserInfo();
  if (status !== 200) {
    // Restores the guest's token, unless another sign-in has started during the request.
    if (AuthStore.token === token) AuthStore.setToken(guestToken);
    throw new Error(`The signed-in member could not be loaded (status ${status}).`);
  }
  // If the token can't be stored, the user has to sign in again at the next start.
  await writeStored(AUTH_TOKEN_KEY, token).catch(reportFailure);
  await migrate?.(guestId);
  await OrderStore.loadUserOrdersList();
}
