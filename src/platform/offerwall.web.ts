import type * as Android from './offerwall';

/** Unavailable, because the offers are games for phones. */
export const offerwall: typeof Android.offerwall = undefined;
