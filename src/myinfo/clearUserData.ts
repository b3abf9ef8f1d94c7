import { clearWebViewData } from '../platform/clearWebViewData';
import { deviceKeys } from '../platform/deviceKeys';
import { removeStored, storedKeys } from '../platform/storage';

/** What the phone knows of itself, whoever holds it. */
const deviceLevelKeys: string[] = [
  deviceKeys.deviceId,
  deviceKeys.firstStart,
  deviceKeys.installLogSaved,
  deviceKeys.lastLoginStatus,
  deviceKeys.updateLaterCheckPoint,
  deviceKeys.backgroundGeolocationState,
  // A payment whose outcome nobody knows yet. Only the buyer who has made it is told.
  deviceKeys.pendingOperations,
  // Their ids say nothing of the buyer, who may sign in again and buy what was left at checkout.
  deviceKeys.deviceOrders,
  // Those of each member.
  deviceKeys.walkedSteps,
];

/** Removes what the buyer who leaves has left behind: the next one finds nothing of theirs. */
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
