import { createContext } from 'react';

/** Set by the scroll counter of the browsing reward, whose code loads after start-up. */
export const injectedScrollHandler = { onScroll: () => {} };

/** `onScroll` counts scrolling on screens with a `ScreenBrowsingRewardProvider`. */
export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
