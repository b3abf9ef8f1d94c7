import { deviceKeys } from '../platform/deviceKeys';
import { forgetPages } from '../platform/pageTraces';
import { removeStored, storedKeys } from '../platform/storage';

/** What the phone knows of itself, whoever holds it. */
const ofThePhone: string[] = [
  deviceKeys.deviceId,
  deviceKeys.firstStart,
  deviceKeys.installLogSaved,
  deviceKeys.lastLoginStatus,
  deviceKeys.updateLaterCheckPoint,
  deviceKeys.backgroundGeolocationState,
  // A payment whose outcome nobody knows yet. Only the buyer who has made it is told.
  deviceKeys.openChanges,
  // Their ids say nothing of the buyer, who may sign in again and buy what was left at checkout.
  deviceKeys.ordersMadeHere,
  // Those of each member.
  deviceKeys.walkedSteps,
];

/** Removes what the buyer who leaves has left behind: the next one finds nothing of theirs. */
export async function forgetBuyer() {
  const keys = await storedKeys();
  await Promise.all([
    forgetPages(),
    ...keys
      .filter((key) => !ofThePhone.includes(key) && !key.startsWith(deviceKeys.refusedPermission))
      .map(removeStored),
  ]);
}
