import { requireNativeModule } from 'expo';

/** Ours, from the folder `modules`. */
interface AdvertisingId {
  read: () => Promise<string | null>;
}

/** Nothing where the user has switched it off. Fails without Google's services. */
export const advertisingId = async (): Promise<string | undefined> =>
  (await requireNativeModule<AdvertisingId>('AdvertisingId').read()) ?? undefined;
