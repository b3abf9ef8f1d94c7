import * as StoreReview from 'expo-store-review';

export const isStoreReviewAvailable = (): Promise<boolean> => StoreReview.isAvailableAsync();

/** Shows the store's own question for a review. The store does not tell whether the user wrote one. */
export const askStoreReview = (): Promise<void> => StoreReview.requestReview();
