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
  // Lets the app check the outcome of interrupted payments after the next sign-in.
  deviceKeys.pendingOperations,
  // Lets the app cancel unpaid orders after the next sign-in.
  deviceKeys.deviceOrders,
  // Stored separately for each member.
  deviceKeys.walkedSteps,
];

/** Deletes the user's data on the phone, including the data of web pages. */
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
