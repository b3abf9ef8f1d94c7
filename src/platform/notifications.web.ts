import type * as Android from './notifications';

export const requestNotificationPermission: typeof Android.requestNotificationPermission =
  async () => {
    // Shows no prompt, because it would appear at every start. Only returns the browser's current setting.
    if (!('Notification' in window)) return 'unavailable';
    return Notification.permission === 'granted' ? 'granted' : 'denied';
  };
