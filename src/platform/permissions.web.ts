import { currentPosition } from './location';
import type * as Android from './permissions';

export const checkPermission: typeof Android.checkPermission = async (permission) => {
  switch (permission) {
    case 'photos':
      // No permission is needed, because the user selects each file.
      return 'granted';
    case 'contacts':
      return 'contacts' in navigator ? 'granted' : 'unavailable';
    case 'location': {
      const { state } = await navigator.permissions.query({ name: 'geolocation' });
      return state === 'granted' ? 'granted' : state === 'prompt' ? 'denied' : 'blocked';
    }
    default:
      return 'unavailable';
  }
};

export const requestPermission: typeof Android.requestPermission = async (permission) => {
  const result = await checkPermission(permission);
  if (permission !== 'location' || result !== 'denied') return result;
  // Makes the browser show its prompt.
  await currentPosition().catch(() => {});
  return checkPermission(permission);
};
