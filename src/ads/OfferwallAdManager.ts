import { advertisingId } from '../platform/advertisingId';
import { safeTimeOut } from '../platform/safeTimeOut';

/** The device ids that every event sent to an ad server contains. */
export const OfferwallAdManager = {
  isAdvertisingInfoReady: false,
  isAdTrackingLimited: false,
  ifa: '00000000-0000-0000-0000-000000000000',
  /** The vendor id exists only on iPhones. */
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
      // The next event tries again.
    }
  },

  async getAdId() {
    // Google's service may start slowly. Then this event is sent without the id, and the next one has it.
    await safeTimeOut(OfferwallAdManager.initialize());
    const { isAdTrackingLimited, ifa, ifv } = OfferwallAdManager;
    return { isAdTrackingLimited, ifa, ifv };
  },
};
