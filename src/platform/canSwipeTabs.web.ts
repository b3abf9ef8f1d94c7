import type * as Android from './canSwipeTabs';

// Swiping a horizontal list would also change the tab.
export const canSwipeTabs: typeof Android.canSwipeTabs = false;
