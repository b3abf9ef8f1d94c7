import { type PermissionResult, requestPermission } from './permissions';

/** Asks the user, unless the system already has an answer. */
export const requestNotificationPermission = (): Promise<PermissionResult> =>
  requestPermission('notifications');
