import { advertisingId } from '../platform/advertisingId';
import { safeTimeOut } from '../platform/safeTimeOut';

/** The device's advertising ids, for the ad server and for hosted pages. */
export const OfferwallAdManager = {
  isAdvertisingInfoReady: false,
  isAdTrackingLimited: false,
  ifa: '00000000-0000-0000-0000-000000000000',
  /** Vendor id. Always empty, because only iPhones have one. */
  ifv: '',

  async initialize() {
    if (OfferwallAdManager.isAdvertisingInfoReady) return;
    try {
      const ifa = await advertisingId();
      Object.assign(OfferwallAdManager, {
        isAdvertisingInfoReady: true,
        isAdTrackingLimited: !ifa,
        ...(ifa && { ifa }),
      });
    } catch {
      // If the advertising id can't be read, the next call tries again.
    }
  },

  async getAdId() {
    // Returns the default values if Google's service is slow.
    await safeTimeOut(OfferwallAdManager.initialize());
    const { isAdTrackingLimited, ifa, ifv } = OfferwallAdManager;
    return { isAdTrackingLimited, ifa, ifv };
  },
};
