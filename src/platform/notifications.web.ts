import type * as Android from './notifications';

export const requestNotificationPermission: typeof Android.requestNotificationPermission =
  async () => {
    // No prompt, because the app calls this function at every start.
    if (!('Notification' in window)) return 'unavailable';
    return Notification.permission === 'granted' ? 'granted' : 'denied';
  };
