/*
 * Reacts when the app comes to the front or leaves it. A resume checks for an update, reloads the
 * user and then the orders, unless `UserStore.isBackgroundForNecessaryUtils` is set; leaving
 * uploads the impressions. The handler awaits none of this, so the requests are still running when
 * it returns.
 */
import type { AppStateStatus } from 'react-native';
import { codePushVersion } from '../config/codePushVersion';
import { BackendApis } from '../net/BackendApis';
import { nativeVersion } from '../platform/device';
import { ItemStore } from '../stores/ItemStore';
import { isInExternalFlow } from '../stores/isInExternalFlow';
import { refetchUserOrdersList } from '../stores/order/allOrders';
import { handleAppForeground, recordAppBackground } from '../stores/sync/resume';
import { UserStore } from '../stores/UserStore';
import { checkAndUpdateCodePush } from './checkAndUpdateCodePush';
import { DeferredBundleStore } from './DeferredBundleStore';

async function refreshOnResume() {
  await checkAndUpdateCodePush();
  await UserStore.loadUserInfo(true);
  await Promise.all([
    refetchUserOrdersList(),
    DeferredBundleStore.bundle?.settlePendingOperations(),
  ]);
}

function uploadImpressions() {
  ItemStore.recordImpressionItemLingerTimeByScreen(UserStore.currentScreenName);
  ItemStore.uploadImpressionItems();
}

/** Refreshes the user's data on resume, but not after picking a photo or paying in another app. */
export function handleAppStateChange(state: AppStateStatus) {
  const isActive = state === 'active';
  if (isActive) handleAppForeground();
  else recordAppBackground();
  if (isActive && !UserStore.isBackgroundForNecessaryUtils) {
    refreshOnResume();
  } else {
    // Also reached on a resume that skips the refresh, so the usage id is emptied then too.
    UserStore.setUserUsageId('');
    if (!isActive) uploadImpressions();
  }
  // Has to follow the check above, which reads the flag. Cleared earlier, this same resume would
  // already reload the user.
  if (isActive && !isInExternalFlow()) UserStore.setIsBackgroundForNecessaryUtils(false);
  BackendApis.postUserAppVersion(nativeVersion(), codePushVersion);
}
