import type * as Android from './notifications';

export const requestNotificationPermission: typeof Android.requestNotificationPermission =
  async () => {
    // A question at every start would annoy: the browser's present answer counts.
    if (!('Notification' in window)) return 'unavailable';
    return Notification.permission === 'granted' ? 'granted' : 'denied';
  };
