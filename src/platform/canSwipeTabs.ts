export const canSwipeTabs: boolean = true;
