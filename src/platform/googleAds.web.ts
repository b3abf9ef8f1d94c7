import type * as Android from './googleAds';

/** The SDK has no half for browsers. */
export const googleAds: typeof Android.googleAds = undefined;
