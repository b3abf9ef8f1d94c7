import type * as Android from './floatingView';

/** Web pages can't show anything on top of other windows. */
export const floatingView: typeof Android.floatingView = undefined;
export const onFloatingButtonClick: typeof Android.onFloatingButtonClick = () => () => {};
