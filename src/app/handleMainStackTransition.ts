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
import { loadHomeAndSplashAd } from './loadHomeAndSplashAd';
import { showNetworkError } from './showNetworkError';
import { showSplashAd } from './splashAd';
import { startUp } from './startUp';
import { tryRestart } from './tryRestart';

/** Whether this process has opened the main stack before. If so, the user's data may be outdated. */
let hasOpened = false;
function refreshUser() {
  // Resets the flags, which stay set if the user closed the app while picking a photo. They would prevent a refresh
  // when the user returns to the app.
  UserStore.setIsBackgroundForNecessaryUtils(false);
  UserStore.setIsLoadingBlocked(false);
  handleAppForeground();
  return safeTimeOut(UserStore.loadUserInfo(true));
}

const isUserLoaded = () => Boolean(UserStore.userInfo._id);

/** Opens the main stack after start-up. `isOpen` returns whether the splash screen is still open. */
export async function handleMainStackTransition(isOpen: () => boolean): Promise<void> {
  const userRefresh = hasOpened ? refreshUser() : undefined;
  // Loads the home screen as soon as the user is loaded, in parallel with the rest of start-up.
  const preparation = when(isUserLoaded).then(loadHomeAndSplashAd);
  await when(() => AppInitializationStore.isInitialized);
  while (isOpen() && !isUserLoaded()) {
    // Shows no error, because the maintenance page already explains the problem.
    if (ModalStore.maintenanceMode.visible)
      await when(() => isUserLoaded() || !ModalStore.maintenanceMode.visible);
    else {
      // Downloads an update, because it may fix the error that stopped the start-up.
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
