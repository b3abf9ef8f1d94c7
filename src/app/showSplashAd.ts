import { AdsService } from '../ads/AdsService';
import { AdPlacement, AdProduct, AdType } from '../ads/adVocabulary';
import { OfferwallAdManager } from '../ads/OfferwallAdManager';
import { safeTimeOut } from '../auth/safeTimeOut';
import { navigationRef } from '../navigation/navigationRef';
import { hideLaunchImage } from '../platform/launchImage';

/** No ad is worth more of the buyer's time than this. */
const patienceMs = 2000;
const shownMs = 2000;

const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));

const place = {
  placement: AdPlacement.SPLASH,
  product: AdProduct.APP,
  adType: AdType.SPLASH_SHEET,
};

export const askSplashAd = (userId: string) =>
  safeTimeOut(
    AdsService.batchAdEventTargeting([{ userId, ...place, device: 'android' }]),
    patienceMs,
  );

/** Shows an advertisement for two seconds, if the ad server has one for this user. */
export async function showSplashAd(userId: string): Promise<void> {
  const [offer] = (await askSplashAd(userId)) ?? [];
  const ad = offer?.ads[0];
  if (!offer?.shouldShowAd || !ad?.adId) return;
  const { ifa, ifv } = await OfferwallAdManager.getAdId();
  AdsService.logAdImpression({ userId, adId: ad.adId, ...place, ifa, ifv, gaid: ifa });
  navigationRef.navigate('SecondSplashScreen', { renderImage: ad.backgroundImageUrl });
  await sleep(50);
  hideLaunchImage();
  await sleep(shownMs);
}
