import type * as Android from './launchImage';

// The HTML page contains the launch image, as the element "launch-image".
export const keepLaunchImage: typeof Android.keepLaunchImage = () => {};
export const hideLaunchImage: typeof Android.hideLaunchImage = () =>
  document.getElementById('launch-image')?.remove();
