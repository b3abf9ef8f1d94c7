import { clearWebViewData } from '../platform/clearWebViewData';
import { deviceKeys } from '../platform/deviceKeys';
import { removeStored, storedKeys } from '../platform/storage';

/** Data that belongs to the device, not to a user. */
const deviceLevelKeys: string[] = [
  deviceKeys.deviceId,
  deviceKeys.firstStart,
  deviceKeys.installLogSaved,
  deviceKeys.lastLoginStatus,
  deviceKeys.updateLaterCheckPoint,
  deviceKeys.backgroundGeolocationState,
  // Contains payments with an unknown outcome. Only the user who made them is told.
  deviceKeys.pendingOperations,
  // Only order ids, which reveal nothing about the user. After signing in again, the user can still pay for these
  // orders.
  deviceKeys.deviceOrders,
  // Stored separately for each member.
  deviceKeys.walkedSteps,
];

/** Deletes a user's data from the phone, so that the next user finds none of it. */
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
