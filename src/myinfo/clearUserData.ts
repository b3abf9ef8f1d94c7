import { clearWebViewData } from '../platform/clearWebViewData';
import { deviceKeys } from '../platform/deviceKeys';
import { removeStored, storedKeys } from '../platform/storage';

/** Data that stays on the phone after a sign-out. Most of this data belongs to the device, not to a user. */
const deviceLevelKeys: string[] = [
  deviceKeys.deviceId,
  deviceKeys.firstStart,
  deviceKeys.installLogSaved,
  deviceKeys.lastLoginStatus,
  deviceKeys.updateLaterCheckPoint,
  deviceKeys.backgroundGeolocationState,
  // Contains requests with an unknown outcome, for example payments. The app shows the outcome only to the user who
  // sent the request.
  deviceKeys.pendingOperations,
  // Only order ids, which reveal nothing about the user. After signing in again, the user can still pay for these
  // orders.
  deviceKeys.deviceOrders,
  // Stored separately for each member.
  deviceKeys.walkedSteps,
];

/** Deletes what the app and its web pages have stored on the phone. Keeps `deviceLevelKeys` and refused permissions. */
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
