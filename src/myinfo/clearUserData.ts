import { clearWebViewData } from '../platform/clearWebViewData';
import { deviceKeys } from '../platform/deviceKeys';
import { removeStored, storedKeys } from '../platform/storage';

/** Data that stays on the phone after a sign-out. */
const deviceLevelKeys: string[] = [
  deviceKeys.deviceId,
  deviceKeys.firstStart,
  deviceKeys.installLogSaved,
  deviceKeys.lastLoginStatus,
  deviceKeys.updateLaterCheckPoint,
  deviceKeys.backgroundGeolocationState,
  // Kept, so that the app can check interrupted requests, such as payments, when the same user signs in again. The user
  // then also gets what the purchases have promised, such as cash back.
  deviceKeys.pendingOperations,
  deviceKeys.purchaseReports,
  // Kept, so that `findAbandonedOrders` still recognizes the orders of this phone.
  deviceKeys.deviceOrders,
  // Stored separately for each member.
  deviceKeys.walkedSteps,
];

/**
 * Deletes the user's data on the phone, except `deviceLevelKeys` and refused permissions. Also deletes the data of web
 * pages.
 */
export async function clearUserData() {
  const keys = await storedKeys();
  await Promise.all([
    clearWebViewData(),
    ...keys
      .filter(
        (key) => !deviceLevelKeys.includes(key) && !key.startsWith(deviceKeys.refusedPermission),
      )
      .map(removeStored),
  ]);
}
