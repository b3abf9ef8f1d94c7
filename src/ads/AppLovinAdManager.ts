import { sdkKeys } from '../config/sdkKeys';
import { BackendApis } from '../net/BackendApis';
import { startAdMediation } from '../platform/adMediation';
import { UserStore } from '../stores/UserStore';

/** A hosted page that offers its visitors something for looking at an ad. */
interface AdPage {
  tell(message: object): void;
}

let isStarted = false;
let page: AdPage | undefined;

/** The full-screen video ads that hosted pages ask for. */
export const AppLovinAdManager = {
  /** Starts the ad SDK once, for the user of that moment. A failed start is tried again at the next call. */
  async initAppLovinMax(): Promise<void> {
    const { _id: userId } = UserStore.userInfo;
    if (!userId || isStarted) return;
    isStarted = true;
    try {
      await startAdMediation(sdkKeys.adMediation, userId);
    } catch (error) {
      isStarted = false;
      BackendApis.saveAdEventLog({
        eventType: 'failed_to_initialize_AppLovinMAX',
        error: String(error),
      });
    }
  },

  // No ads are loaded yet. Pages hear so, in the words in which they would hear of one.
  async initialize(adPage: AdPage): Promise<void> {
    page = adPage;
    page.tell({ type: 'appLovinRewardAdReady', isRewardedAdReady: false });
  },
  isRewardedAdReady: async () => false,
  async showAd(adType: string, _placement?: string, _customData?: unknown): Promise<void> {
    page?.tell({ type: 'applovinFailed', adType });
  },
};
