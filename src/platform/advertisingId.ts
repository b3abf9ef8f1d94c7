/** The ids under which ad networks know this device. */
export interface AdvertisingIds {
  ifa: string;
  ifv: string;
}

/** No installed package reads the advertising id, so networks see a device that keeps it to itself. */
export const advertisingIds = async (): Promise<AdvertisingIds> => ({
  ifa: '00000000-0000-0000-0000-000000000000',
  // Phones of other makers have an id for each seller of applications.
  ifv: '',
});
