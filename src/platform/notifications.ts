import { type PermissionResult, requestPermission } from './permissions';

/** May show a system dialog. */
export const requestNotificationPermission = (): Promise<PermissionResult> =>
  requestPermission('notifications');
