import type * as Android from './lateKeyboard';

/** In a browser sheets and dialogs lie in the same window. */
export const openLateKeyboards: typeof Android.openLateKeyboards = () => () => {};
