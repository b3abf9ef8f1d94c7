import { keepInJournal } from './browser/journal';
import type * as Android from './push';

/** A click is the window event "push-click", whose `detail` is the notification's data. */
export const startPush: typeof Android.startPush = (_applicationId, onClick) => {
  keepInJournal('push', 'startPush');
  window.addEventListener('push-click', (event) =>
    onClick((event as CustomEvent<Android.PushData>).detail),
  );
};
export const signInToPush: typeof Android.signInToPush = (userId) =>
  keepInJournal('push', 'signInToPush', userId);
export const signOutOfPush: typeof Android.signOutOfPush = () =>
  keepInJournal('push', 'signOutOfPush');
export const isPushPermitted: typeof Android.isPushPermitted = async () =>
  'Notification' in window && Notification.permission === 'granted';
export const setPushOptIn: typeof Android.setPushOptIn = (optIn) =>
  keepInJournal('push', 'setPushOptIn', optIn);
