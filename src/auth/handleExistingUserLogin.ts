import { UserStore } from '../stores/UserStore';
import { startMemberSession } from './startMemberSession';

/** `reset` discards the guest's GraphQL data. */
export async function handleExistingUserLogin(
  token: string,
  migrate: (guestId: string) => Promise<void>,
  reset?: () => void,
): Promise<void> {
  await startMemberSession(token, migrate);
  UserStore.setIsNewUser(true);
  reset?.();
}
