import { keepInJournal } from './browser/journal';
import type * as Android from './push';

export const startPush: typeof Android.startPush = () => keepInJournal('push', 'startPush');
export const signInToPush: typeof Android.signInToPush = (userId) =>
  keepInJournal('push', 'signInToPush', userId);
export const signOutOfPush: typeof Android.signOutOfPush = () =>
  keepInJournal('push', 'signOutOfPush');
export const isPushPermitted: typeof Android.isPushPermitted = async () =>
  'Notification' in window && Notification.permission === 'granted';
export const setPushOptIn: typeof Android.setPushOptIn = (optIn) =>
  keepInJournal('push', 'setPushOptIn', optIn);

/** A click is the window event "push-click", whose `detail` is the notification's data. */
export const onPushClick: typeof Android.onPushClick = (listener) => {
  const hear = (event: Event) => listener((event as CustomEvent<Android.PushData>).detail);
  window.addEventListener('push-click', hear);
  return () => window.removeEventListener('push-click', hear);
};
