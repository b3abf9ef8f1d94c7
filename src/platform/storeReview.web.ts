import type * as Android from './storeReview';

/** Pages come from no store. */
export const canAskForStoreReview: typeof Android.canAskForStoreReview = async () => false;
export const askForStoreReview: typeof Android.askForStoreReview = async () => {};
