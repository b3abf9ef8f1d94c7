import { requireOptionalNativeModule } from 'expo';
import type * as StoreReview from 'expo-store-review';

const store =
  requireOptionalNativeModule<Pick<typeof StoreReview, 'isAvailableAsync' | 'requestReview'>>(
    'ExpoStoreReview',
  );

export const canRequestStoreReview = async (): Promise<boolean> =>
  (await store?.isAvailableAsync()) ?? false;

/** Asks the store to show its review dialog. The store doesn't reveal whether the user has written a review. */
export const requestStoreReview = async (): Promise<void> => store?.requestReview();
