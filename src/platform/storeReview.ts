import { requireOptionalNativeModule } from 'expo';
import type * as StoreReview from 'expo-store-review';

/** Builds for shops of other makers come without it. */
const store =
  requireOptionalNativeModule<Pick<typeof StoreReview, 'isAvailableAsync' | 'requestReview'>>(
    'ExpoStoreReview',
  );

export const canRequestStoreReview = async (): Promise<boolean> =>
  (await store?.isAvailableAsync()) ?? false;

/** Shows the store's own question. Nobody learns what the user has answered, only that it was over. */
export const requestStoreReview = async (): Promise<void> => store?.requestReview();
