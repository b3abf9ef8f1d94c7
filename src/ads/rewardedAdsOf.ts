import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import { AdMobAdManager } from './AdMobAdManager';
import type { AdPage } from './AdPage';
import { AppLovinAdManager } from './AppLovinAdManager';

interface AdRequest {
  adType: string;
  placement?: string;
}

/** The services whose rewarded ads come from Google for a part of the users. */
const testNames = {
  WEMPA: 'admobWempa0624',
  KESHO: 'admobKesho0624',
  WATERMELON: 'admobWaterMelon0624',
};

/** Who serves the rewarded ads of a service to this user. */
export function rewardedAdsOf(product: keyof typeof testNames) {
  const testName = testNames[product];
  const toggle = UserStore.toggles.find((each) => each[testName]);
  return AB(UserStore.userInfo._id, testName, toggle?.abRatio) === 'b'
    ? {
        prepare: (ref: AdPage) => AdMobAdManager.prepareAd({ product, ref }),
        show: (request: AdRequest) => AdMobAdManager.showAd(request),
      }
    : {
        prepare: (page: AdPage) => AppLovinAdManager.initialize(page),
        show: ({ adType, placement }: AdRequest) => AppLovinAdManager.showAd(adType, placement),
      };
}
