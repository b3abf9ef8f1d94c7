import type * as Android from './adMediation';

/** The SDK has no half for browsers. */
export const adMediation: typeof Android.adMediation = undefined;
