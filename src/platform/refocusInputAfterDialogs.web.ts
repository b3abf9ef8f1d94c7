import type * as Android from './refocusInputAfterDialogs';

/** Not needed, because in browsers, sheets and dialogs belong to the same window. */
export const refocusInputAfterDialogs: typeof Android.refocusInputAfterDialogs = () => () => {};
