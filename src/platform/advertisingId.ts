import { requireNativeModule } from 'expo';

/** Native module from the folder `modules`. */
interface AdvertisingId {
  read: () => Promise<string | null>;
}

/** Returns undefined if the user has turned the advertising id off. Rejects on phones without Google's services. */
export const advertisingId = async (): Promise<string | undefined> =>
  (await requireNativeModule<AdvertisingId>('AdvertisingId').read()) ?? undefined;
