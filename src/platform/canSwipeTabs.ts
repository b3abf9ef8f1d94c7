/** Whether a sideways swipe turns to the next tab. */
export const canSwipeTabs: boolean = true;
