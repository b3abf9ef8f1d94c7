import { when } from 'mobx';
import { navigationRef } from '../navigation/navigationRef';
import { ROOT_SCREENS } from '../navigation/routes';
import { downloadUpdate } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { safeTimeOut } from '../platform/safeTimeOut';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { ModalStore } from '../stores/ModalStore';
import { handleAppForeground } from '../stores/sync/resume';
import { UserStore } from '../stores/UserStore';
import { prepareShop } from './prepareShop';
import { showNetworkError } from './showNetworkError';
import { showSplashAd } from './splashAd';
import { startUp } from './startUp';
import { tryRestart } from './tryRestart';

/** The program outlives the window that the back key closes, and may have lived on since yesterday. */
let hasOpened = false;
function refreshUser() {
  // Whoever was away for an answer, such as a photo, will not get it in this window.
  UserStore.setIsBackgroundForNecessaryUtils(false);
  UserStore.setIsLoadingBlocked(false);
  handleAppForeground();
  return safeTimeOut(UserStore.loadUserInfo(true));
}

const isUserLoaded = () => Boolean(UserStore.userInfo._id);

/**
 * Waits for the end of the start and puts the shop in the place of the splash screen, after an ad if there is one.
 * `isOpen` answers whether that screen is still there: the back key may have closed it, and the next one has a shop of
 * its own by then.
 */
export async function handleMainStackTransition(isOpen: () => boolean): Promise<void> {
  const userRefresh = hasOpened ? refreshUser() : undefined;
  // Begins while the categories are still on their way.
  const preparation = when(isUserLoaded).then(prepareShop);
  await when(() => AppInitializationStore.isInitialized);
  while (isOpen() && !isUserLoaded()) {
    // The maintenance page says why. The answer that brings the user may still be on its way.
    if (ModalStore.maintenanceMode.visible)
      await when(() => isUserLoaded() || !ModalStore.maintenanceMode.visible);
    else {
      // The script itself may be what fails: then only a repaired one helps.
      const updateDownload = safeTimeOut(downloadUpdate());
      await showNetworkError();
      if (!isUserLoaded() && (await updateDownload) && (await tryRestart())) return;
    }
    if (isUserLoaded()) break;
    await startUp();
  }
  await userRefresh;
  const ad = isOpen() && (await preparation);
  if (isOpen() && ad) await showSplashAd(ad).catch(reportFailure);
  if (!isOpen()) return;
  hasOpened = true;
  navigationRef.resetRoot({ index: 0, routes: [{ name: ROOT_SCREENS.MainStackNavigator }] });
}
