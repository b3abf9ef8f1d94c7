/*
 * Loads a splash ad, and shows it in place of the launch image while logging the impression.
 */
import { createHouseAdClient, type HouseAd } from '../ads/houseAds';
import { navigationRef } from '../navigation/navigationRef';
import { hideLaunchImage } from '../platform/launchImage';
import { pause } from '../platform/pause';

const shownMs = 2000;

const ads = createHouseAdClient('SPLASH', 'SPLASH_SHEET');

export const loadSplashAd = ads.load;

/**
 * Resolves after about 2050 ms with the ad's screen still open, so moving on is up to the caller.
 */
export async function showSplashAd(ad: HouseAd): Promise<void> {
  ads.logImpression(ad);
  navigationRef.navigate('SecondSplashScreen', { renderImage: ad.backgroundImageUrl });
  // Gives the image time to render before the launch image is hidden.
  await pause(50);
  hideLaunchImage();
  await pause(shownMs);
}
