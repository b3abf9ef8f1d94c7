import { AdsService } from '../ads/AdsService';
import { AdPlacement, AdProduct, AdType } from '../ads/adVocabulary';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { navigationRef } from '../navigation/navigationRef';
import type { AdRecord } from '../net/endpoints/ads';
import { hideLaunchImage } from '../platform/launchImage';

const shownMs = 2000;
const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));

const splash = {
  placement: AdPlacement.SPLASH,
  product: AdProduct.APP,
  adType: AdType.SPLASH_SHEET,
};

/** The ad that this user is to see before the shop opens, if there is one. */
export async function askSplashAd(userId: string): Promise<AdRecord | undefined> {
  const [result] = await AdsService.batchAdEventTargeting([
    { userId, ...splash, device: 'android' },
  ]);
  return result?.shouldShowAd && result.ads[0]?.adId ? result.ads[0] : undefined;
}

export async function showSplashAd(userId: string, ad: AdRecord): Promise<void> {
  const { ifa, ifv } = await OfferwallAdManager.getAdId();
  AdsService.logAdImpression({ userId, adId: ad.adId, ...splash, ifa, ifv, gaid: ifa });
  navigationRef.navigate('SecondSplashScreen', { renderImage: ad.backgroundImageUrl });
  // The picture is on the screen before the launch image goes.
  await sleep(50);
  hideLaunchImage();
  await sleep(shownMs);
}
