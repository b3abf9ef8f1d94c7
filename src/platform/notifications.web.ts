import type * as Android from './notifications';

export const requestNotificationPermission: typeof Android.requestNotificationPermission =
  async () => {
    // Returns the browser's current setting without a prompt, because the app calls this at every start.
    if (!('Notification' in window)) return 'unavailable';
    return Notification.permission === 'granted' ? 'granted' : 'denied';
  };
