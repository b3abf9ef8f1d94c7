import { askPermission, type PermissionResult } from './permissions';

/** Asks the user, unless the answer is known already. */
export const askNotificationPermission = (): Promise<PermissionResult> =>
  askPermission('notifications');
