import type { AdRecord } from '../net/endpoints/ads';
import { UserStore } from '../stores/UserStore';
import { AdsService } from './AdsService';
import { type AdPlacement, AdProduct, type AdType } from './adConstants';
import { OfferwallAdManager } from './OfferwallAdManager';

export interface HouseAd extends AdRecord {
  ifa: string;
  ifv: string;
}

/** Creates functions that load an ad and log its events. The code that shows the ad has to call the log functions. */
export function createHouseAdClient(
  placement: keyof typeof AdPlacement,
  adType: keyof typeof AdType,
) {
  const placementFields = { placement, product: AdProduct.APP, adType };
  const toAdEvent = ({ adId, ifa, ifv }: HouseAd) => ({
    userId: UserStore.userInfo._id,
    adId,
    ...placementFields,
    ifa,
    ifv,
    gaid: ifa,
  });
  return {
    async load(userId: string): Promise<HouseAd | undefined> {
      const [result] = await AdsService.batchAdEventTargeting([
        { userId, ...placementFields, device: 'android' },
      ]);
      const ad = result?.shouldShowAd ? result.ads[0] : undefined;
      return ad?.adId ? { ...ad, ...(await OfferwallAdManager.getAdId()) } : undefined;
    },
    logImpression: (ad: HouseAd) => AdsService.logAdImpression(toAdEvent(ad)),
    logClick: (ad: HouseAd) => AdsService.logAdClick(toAdEvent(ad)),
  };
}
