import type * as Android from './updates';

/** A page is as new as its last load. */
export const installUpdateOnResume: typeof Android.installUpdateOnResume = () => {};
