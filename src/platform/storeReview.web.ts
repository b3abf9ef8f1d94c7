import type * as Android from './storeReview';

/** Pages come from no store. */
export const canRequestStoreReview: typeof Android.canRequestStoreReview = async () => false;
export const requestStoreReview: typeof Android.requestStoreReview = async () => {};
