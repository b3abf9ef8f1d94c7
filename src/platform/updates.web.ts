import type * as Android from './updates';

/** Not needed: a reload always loads the latest version. */
export const installUpdateOnResume: typeof Android.installUpdateOnResume = () => {};
