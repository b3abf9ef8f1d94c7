/** The ids under which ad networks know this device. */
export interface AdvertisingIds {
  ifa: string;
  ifv: string;
}

const none = '00000000-0000-0000-0000-000000000000';

/** No installed package reads the advertising id, so networks see a device that keeps it to itself. */
export const advertisingIds = async (): Promise<AdvertisingIds> => ({ ifa: none, ifv: none });
