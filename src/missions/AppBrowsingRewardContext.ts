import { createContext } from 'react';

/** `AppBrowsingRewardProvider` replaces `onScroll` to count scroll events. Until then, `onScroll` does nothing. */
export const injectedScrollHandler = { onScroll: () => {} };

export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
