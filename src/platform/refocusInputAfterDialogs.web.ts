import type * as Android from './refocusInputAfterDialogs';

/** In a browser sheets and dialogs lie in the same window. */
export const refocusInputAfterDialogs: typeof Android.refocusInputAfterDialogs = () => () => {};
