import type { HouseAd } from '../ads/houseAds';
import { prepareHome } from '../home/prepareHome';
import { safeTimeOut } from '../platform/safeTimeOut';
import { loadVariloGateway } from '../stores/experiments/useVariloGateway';
import { UserStore } from '../stores/UserStore';
import { askSplashAd } from './splashAd';

/**
 * Gets what the shop needs to open in one go, with products. Answers with the ad for the splash screen, if there is
 * one.
 */
export async function prepareShop(): Promise<HouseAd | undefined> {
  const home = prepareHome();
  const ad = askSplashAd(UserStore.userInfo._id);
  const answers = Promise.all([ad.catch(() => undefined), home, loadVariloGateway('home-webview')]);
  // The home can fill itself, and neither an ad nor a new kind of tab is worth more of the buyer's time.
  const [splashAd] = (await safeTimeOut(answers)) ?? [];
  // A phone sends few requests at a time, and these answers keep nobody waiting yet.
  loadVariloGateway('my-info-webview');
  loadVariloGateway('cart-phase-one');
  return splashAd;
}
