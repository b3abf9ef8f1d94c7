import type * as Android from './canSwipeTabs';

// A swipe through a sideways list would turn the tab as well: the browser does not tell the two apart.
export const canSwipeTabs: typeof Android.canSwipeTabs = false;
