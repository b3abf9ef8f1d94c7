import type * as Android from './canSwipeTabs';

// Off in browsers, because swiping a horizontal list would also change the tab.
export const canSwipeTabs: typeof Android.canSwipeTabs = false;
