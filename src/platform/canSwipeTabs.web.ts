import type * as Android from './canSwipeTabs';

// Off, because swiping a horizontal list in a browser would also change the tab.
export const canSwipeTabs: typeof Android.canSwipeTabs = false;
