import { sdkKeys } from '../config/sdkKeys';
import { BackendApis } from '../net/BackendApis';
import { startAdMediation } from '../platform/adMediation';
import { UserStore } from '../stores/UserStore';

let start: Promise<void> | undefined;

/** The full-screen video ads that hosted pages ask for. */
export const AppLovinAdManager = {
  /** Starts the ad SDK once, for the user of that moment. A failed start is tried again at the next call. */
  initAppLovinMax() {
    const { _id: userId } = UserStore.userInfo;
    if (!userId) return;
    start ??= startAdMediation(sdkKeys.adMediation, userId).catch((error) => {
      start = undefined;
      BackendApis.saveAdEventLog({
        eventType: 'failed_to_initialize_AppLovinMAX',
        error: String(error),
      });
    });
  },
};
