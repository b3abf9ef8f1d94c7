import type * as Android from './offerwall';

/** Unavailable in browsers, because the offers are mobile games. */
export const offerwall: typeof Android.offerwall = undefined;
