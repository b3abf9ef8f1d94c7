import { recordSdkCall } from './browser/recordSdkCall';
import type * as Android from './push';

/** Tests simulate a tap on a notification with the window event "push-click". */
export const startPush: typeof Android.startPush = (_applicationId, onClick) => {
  recordSdkCall('push', 'startPush');
  window.addEventListener('push-click', (event) =>
    onClick((event as CustomEvent<Android.PushData>).detail),
  );
};
export const signInToPush: typeof Android.signInToPush = (userId) =>
  recordSdkCall('push', 'signInToPush', userId);
export const signOutOfPush: typeof Android.signOutOfPush = () =>
  recordSdkCall('push', 'signOutOfPush');
export const isPushPermitted: typeof Android.isPushPermitted = async () =>
  'Notification' in window && Notification.permission === 'granted';
export const setPushOptIn: typeof Android.setPushOptIn = (optIn) =>
  recordSdkCall('push', 'setPushOptIn', optIn);
