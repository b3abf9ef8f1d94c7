import { advertisingIds } from '../platform/advertisingId';

/** The ids that go into every report to an ad server. */
export const OfferwallAdManager = {
  getAdId: async () => ({ isAdTrackingLimited: false, ...(await advertisingIds()) }),
};
