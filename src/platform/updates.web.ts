import type * as Android from './updates';

/** Not needed, because a reload loads the latest version. */
export const installUpdateOnResume: typeof Android.installUpdateOnResume = () => {};
