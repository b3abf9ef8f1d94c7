import { advertisingId } from '../platform/advertisingId';
import { safeTimeOut } from '../platform/safeTimeOut';

/** The ids that go into every report to an ad server. */
export const OfferwallAdManager = {
  isAdvertisingInfoReady: false,
  isAdTrackingLimited: false,
  ifa: '00000000-0000-0000-0000-000000000000',
  /** Phones of other makers have an id for each seller of applications. */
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
      // The next report asks again.
    }
  },

  async getAdId() {
    // Google's service may take long to start. The next report has what it says.
    await safeTimeOut(OfferwallAdManager.initialize());
    const { isAdTrackingLimited, ifa, ifv } = OfferwallAdManager;
    return { isAdTrackingLimited, ifa, ifv };
  },
};
