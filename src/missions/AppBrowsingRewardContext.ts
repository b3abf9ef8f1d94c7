import { createContext } from 'react';

/** Set by the browsing reward's scroll counter, which is part of the deferred bundle. */
export const injectedScrollHandler = { onScroll: () => {} };

/** `onScroll` counts scrolling on screens with a `ScreenBrowsingRewardProvider`. */
export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
