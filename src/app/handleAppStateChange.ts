import type { AppStateStatus } from 'react-native';
import { codePushVersion } from '../config/codePushVersion';
import { BackendApis } from '../net/BackendApis';
import { nativeVersion } from '../platform/device';
import { noteLeaving, noteReturn } from '../stores/absence';
import { ItemStore } from '../stores/ItemStore';
import { isStillAway } from '../stores/isStillAway';
import { renewUserOrdersList } from '../stores/order/orderLists';
import { UserStore } from '../stores/UserStore';
import { checkAndUpdateCodePush } from './checkAndUpdateCodePush';
import { RestOfShopStore } from './RestOfShopStore';

async function bringUpToDate() {
  await checkAndUpdateCodePush();
  await UserStore.loadUserInfo(true);
  await Promise.all([renewUserOrdersList(), RestOfShopStore.rest?.settleChanges()]);
}

function uploadImpressions() {
  ItemStore.recordImpressionItemLingerTimeByScreen(UserStore.currentScreenName);
  ItemStore.uploadImpressionItems();
}

/** The user leaves the application or comes back to it. */
export function handleAppStateChange(state: AppStateStatus) {
  const isActive = state === 'active';
  if (isActive) noteReturn();
  else noteLeaving();
  if (isActive && !UserStore.isBackgroundForNecessaryUtils) {
    bringUpToDate();
  } else {
    UserStore.setUserUsageId('');
    if (!isActive) uploadImpressions();
  }
  if (isActive && !isStillAway()) UserStore.setIsBackgroundForNecessaryUtils(false);
  BackendApis.postUserAppVersion(nativeVersion(), codePushVersion);
}
