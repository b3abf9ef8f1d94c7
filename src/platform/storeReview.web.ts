import type * as Android from './storeReview';

/** Never asks for a review, because web pages don't come from an app store. */
export const canRequestStoreReview: typeof Android.canRequestStoreReview = async () => false;
export const requestStoreReview: typeof Android.requestStoreReview = async () => {};
