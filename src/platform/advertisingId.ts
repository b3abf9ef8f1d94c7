import { getAdvertisingId } from 'expo-tracking-transparency';

/** Nothing where the user has switched it off. Fails without Google's services. */
export const advertisingId = async (): Promise<string | undefined> =>
  getAdvertisingId() ?? undefined;
