import { createContext } from 'react';

/** Set by the browsing reward's scroll counter, which is part of the deferred bundle. */
export const injectedScrollHandler = { onScroll: () => {} };

/** `onScroll` is called for scrolling anywhere in the app. */
export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
