import type * as Android from './offerwall';

/** The offers are games for phones. */
export const offerwall: typeof Android.offerwall = undefined;
