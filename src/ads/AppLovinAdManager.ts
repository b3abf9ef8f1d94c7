import { sdkKeys } from '../config/sdkKeys';
import { BackendApis } from '../net/BackendApis';
import { startAdMediation } from '../platform/adMediation';
import { UserStore } from '../stores/UserStore';

let isStarted = false;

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
};
