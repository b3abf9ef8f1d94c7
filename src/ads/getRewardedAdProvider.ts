import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import type { AdEventTarget } from './AdEventTarget';
import { AdMobAdManager } from './AdMobAdManager';
import { AppLovinAdManager } from './AppLovinAdManager';

interface AdRequest {
  adType: string;
  placement?: string;
}

/** A/B tests by service. The test group sees Google's ads, other users see AppLovin's. */
const testNames = {
  WEMPA: 'admobWempa0624',
  KESHO: 'admobKesho0624',
  WATERMELON: 'admobWaterMelon0624',
};

export function getRewardedAdProvider(product: keyof typeof testNames) {
  const testName = testNames[product];
  const toggle = UserStore.toggles.find((each) => each[testName]);
  return AB(UserStore.userInfo._id, testName, toggle?.abRatio) === 'b'
    ? {
        prepare: (ref: AdEventTarget) => AdMobAdManager.prepareAd({ product, ref }),
        show: (request: AdRequest) => AdMobAdManager.showAd(request),
      }
    : {
        prepare: (page: AdEventTarget) => AppLovinAdManager.initialize(page),
        show: ({ adType, placement }: AdRequest) => AppLovinAdManager.showAd(adType, placement),
      };
}
