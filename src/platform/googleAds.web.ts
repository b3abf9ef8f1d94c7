import type * as Android from './googleAds';

/** The SDK doesn't support browsers. */
export const googleAds: typeof Android.googleAds = undefined;
