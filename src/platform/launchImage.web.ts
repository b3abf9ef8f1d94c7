import type * as Android from './launchImage';

// The page draws the launch image itself, as the element "launch-image".
export const keepLaunchImage: typeof Android.keepLaunchImage = () => {};
export const hideLaunchImage: typeof Android.hideLaunchImage = () =>
  document.getElementById('launch-image')?.remove();
