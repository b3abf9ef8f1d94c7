import { Platform } from 'react-native';
import { askPermission, type PermissionResult } from './permissions';

/** Asks the user, unless the answer is known already. Before Android 13 nobody had to be asked. */
export const askNotificationPermission = async (): Promise<PermissionResult> =>
  Number(Platform.Version) < 33 ? 'granted' : askPermission('notifications');
