import { clearWebViewData } from '../platform/clearWebViewData';
import { removeStored, storedKeys } from '../platform/storage';
import { storageKeys } from '../platform/storageKeys';

/** What the phone knows of itself, whoever holds it. */
const deviceLevelKeys: string[] = [
  storageKeys.deviceId,
  storageKeys.firstStart,
  storageKeys.installLogSaved,
  storageKeys.lastLoginStatus,
  storageKeys.updateLaterCheckPoint,
  storageKeys.backgroundGeolocationState,
  // A payment whose outcome nobody knows yet. Only the buyer who has made it is told.
  storageKeys.pendingOperations,
  // Their ids say nothing of the buyer, who may sign in again and buy what was left at checkout.
  storageKeys.deviceOrders,
  // Those of each member.
  storageKeys.walkedSteps,
];

/** Removes what the buyer who leaves has left behind: the next one finds nothing of theirs. */
export async function clearUserData() {
  const keys = await storedKeys();
  await Promise.all([
    clearWebViewData(),
    ...keys
      .filter(
        (key) => !deviceLevelKeys.includes(key) && !key.startsWith(storageKeys.refusedPermission),
      )
      .map(removeStored),
  ]);
}
