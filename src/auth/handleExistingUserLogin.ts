import { UserStore } from '../stores/UserStore';
import { takeOverDevice } from './takeOverDevice';

/** An existing member signs in, and the screens forget the guest. */
export async function handleExistingUserLogin(
  token: string,
  migrate: (guestId: string) => Promise<void>,
  reset?: () => void,
): Promise<void> {
  await takeOverDevice(token, migrate);
  UserStore.setIsNewUser(true);
  reset?.();
}
