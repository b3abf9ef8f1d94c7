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
  // Requests with an unknown outcome, such as payments. Only the user who sent the request sees the outcome.
  deviceKeys.pendingOperations,
  // Ids of orders that were created on this phone. If the user signs in again, the app can cancel abandoned orders.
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
