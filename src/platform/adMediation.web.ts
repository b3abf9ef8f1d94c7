import type * as Android from './adMediation';

/** The SDK doesn't support browsers. */
export const adMediation: typeof Android.adMediation = undefined;
