import type * as Android from './floatingView';

/** A page cannot draw over other windows. */
export const floatingView: typeof Android.floatingView = undefined;
export const onFloatingButtonClick: typeof Android.onFloatingButtonClick = () => () => {};
