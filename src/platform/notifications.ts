import * as Notifications from 'expo-notifications';

export type PermissionAnswer = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/** Asks the user, unless the answer is known already. */
export async function askNotificationPermission(): Promise<PermissionAnswer> {
  const { status, canAskAgain } = await Notifications.requestPermissionsAsync();
  if (status === 'granted') return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}
