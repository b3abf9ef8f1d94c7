import { requireOptionalNativeModule } from 'expo';

interface StoreReview {
  isAvailableAsync: () => Promise<boolean>;
  requestReview: () => Promise<void>;
}

/** Builds for shops of other makers come without it. */
const store = requireOptionalNativeModule<StoreReview>('ExpoStoreReview');

export const canAskForStoreReview = async (): Promise<boolean> =>
  (await store?.isAvailableAsync()) ?? false;

/** Shows the store's own question. Nobody learns what the user has answered, only that it was over. */
export const askForStoreReview = async (): Promise<void> => store?.requestReview();
