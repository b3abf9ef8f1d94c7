import type * as Android from './refocusInputAfterDialogs';

/** Does nothing, because dialogs belong to the same window in browsers. */
export const refocusInputAfterDialogs: typeof Android.refocusInputAfterDialogs = () => () => {};
