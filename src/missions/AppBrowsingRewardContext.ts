import { createContext } from 'react';

/** Set once the deferred code of the browsing reward has loaded. */
export const injectedScrollHandler = { onScroll: () => {} };

export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
