import { createHouseAdClient, type HouseAd } from '../ads/houseAds';
import { navigationRef } from '../navigation/navigationRef';
import { hideLaunchImage } from '../platform/launchImage';
import { pause } from '../platform/pause';

const shownMs = 2000;

const ads = createHouseAdClient('SPLASH', 'SPLASH_SHEET');

/** The ad that this user is to see before the shop opens, if there is one. */
export const loadSplashAd = ads.load;

export async function showSplashAd(ad: HouseAd): Promise<void> {
  ads.logImpression(ad);
  navigationRef.navigate('SecondSplashScreen', { renderImage: ad.backgroundImageUrl });
  // The picture is on the screen before the launch image goes.
  await pause(50);
  hideLaunchImage();
  await pause(shownMs);
}
