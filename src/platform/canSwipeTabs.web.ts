import type * as Android from './canSwipeTabs';

// Browsers don't tell the gestures apart: swiping a horizontal list would also change the tab.
export const canSwipeTabs: typeof Android.canSwipeTabs = false;
