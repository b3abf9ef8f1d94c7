import { createContext } from 'react';

/** `AppBrowsingRewardProvider` loads later and replaces `onScroll`. */
export const injectedScrollHandler = { onScroll: () => {} };

export const AppBrowsingRewardContext = createContext({
  onScroll: () => injectedScrollHandler.onScroll(),
});
