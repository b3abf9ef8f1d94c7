import type * as Android from './updates';

/** Does nothing, because a reload loads the latest version. */
export const installUpdateOnResume: typeof Android.installUpdateOnResume = () => {};
