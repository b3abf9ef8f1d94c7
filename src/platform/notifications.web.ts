import type * as Android from './notifications';

export const requestNotificationPermission: typeof Android.requestNotificationPermission =
  async () => {
    // No prompt, because it would appear at every start: only the browser's current setting counts.
    if (!('Notification' in window)) return 'unavailable';
    return Notification.permission === 'granted' ? 'granted' : 'denied';
  };
