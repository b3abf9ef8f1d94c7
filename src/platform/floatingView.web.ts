import type * as Android from './floatingView';

/** `undefined`, because web pages can't show a button on top of other apps. */
export const floatingView: typeof Android.floatingView = undefined;
export const onFloatingButtonClick: typeof Android.onFloatingButtonClick = () => () => {};
