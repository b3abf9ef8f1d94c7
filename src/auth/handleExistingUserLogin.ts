import { UserStore } from '../stores/UserStore';
import { startMemberSession } from './startMemberSession';

/** An existing member signs in, and the screens forget the guest. */
export async function handleExistingUserLogin(
  token: string,
  migrate: (guestId: string) => Promise<void>,
  reset?: () => void,
): Promise<void> {
  await startMemberSession(token, migrate);
  UserStore.setIsNewUser(true);
  reset?.();
}
