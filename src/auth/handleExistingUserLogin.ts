import { UserStore } from '../stores/UserStore';
import { startMemberSession } from './startMemberSession';

/** Signs in an existing member. `reset` has to mark the guest's GraphQL data as stale. */
export async function handleExistingUserLogin(
  token: string,
  migrate: (guestId: string) => Promise<void>,
  reset?: () => void,
): Promise<void> {
  await startMemberSession(token, migrate);
  UserStore.setIsNewUser(true);
  reset?.();
}
