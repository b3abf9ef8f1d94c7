import { createContext } from 'react';

/** Whoever counts the scrolling of the whole application puts the counter in. It comes with the deferred bundle. */
export const injectedScrollHandler = { onScroll: () => {} };

/** Hears of scrolling anywhere in the application. */
export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
