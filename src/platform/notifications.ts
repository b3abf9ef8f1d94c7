import { type PermissionResult, requestPermission } from './permissions';

/** Asks the user, unless the answer is known already. */
export const requestNotificationPermission = (): Promise<PermissionResult> =>
  requestPermission('notifications');
