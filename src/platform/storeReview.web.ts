import type * as Android from './storeReview';

/** Web pages don't come from an app store. */
export const canRequestStoreReview: typeof Android.canRequestStoreReview = async () => false;
export const requestStoreReview: typeof Android.requestStoreReview = async () => {};
