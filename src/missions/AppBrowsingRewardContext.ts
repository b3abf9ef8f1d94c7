import { createContext } from 'react';

/** Counts scrolling anywhere in the application, while somebody above does. */
export const AppBrowsingRewardContext = createContext({ onScroll: () => {} });
