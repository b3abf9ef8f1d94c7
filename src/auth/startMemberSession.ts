import { reportFailure } from '../platform/crashReporter';
import { writeStored } from '../platform/storage';
import { AUTH_TOKEN_KEY, AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';

/**
 * An existing member signs in on the device of a guest, whose wishes and cart move along. Fails while the member's
 * record cannot be had, and the guest is then still there as before.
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
    // Somebody else may have signed in while this one was waited for.
    if (AuthStore.token === token) AuthStore.setToken(guestToken);
    throw new Error(`The signed-in member could not be loaded (status ${status}).`);
  }
  // A phone that cannot store the token asks for another sign-in at its next start.
  await writeStored(AUTH_TOKEN_KEY, token).catch(reportFailure);
  await migrate?.(guestId);
  await OrderStore.loadUserOrdersList();
}
