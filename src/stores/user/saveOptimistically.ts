import type { ServiceResponse } from '../../net/service';
import { findDifferences, rollBack } from '../sync/differences';
import { confirmOrRollBack } from './confirmOrRollBack';
import { refetchUserInfo } from './loadUserInfo';
import { userState } from './userState';

/** Creates a function like `saveOptimistically`, for a value outside the user's record. */
export function createOptimisticSaver<Value>(read: () => Value, write: (value: Value) => void) {
  let latestRequest: Promise<unknown>;
  return async (
    applyChange: () => Promise<ServiceResponse | undefined>,
    acceptedStatus?: number,
  ): Promise<boolean> => {
    const before = read();
    const request = applyChange();
    latestRequest = request;
    const changes = findDifferences(before, read());
    const getRolledBack = () => rollBack(changes, read());
    const isShown = () => !changes.length || getRolledBack() !== read();
    const isAccepted = await confirmOrRollBack(
      request,
      isShown,
      () => write(getRolledBack()),
      acceptedStatus,
    );
    // If the user has made another change during the request, it may be based on the refused one. Reloads what the
    // backend has really saved.
    if (!isAccepted && latestRequest !== request) await refetchUserInfo();
    return isAccepted;
  };
}

/**
 * Saves a change that is shown at once, such as a consent. `applyChange` changes the user's record and returns the
 * request. Returns whether the backend has accepted the change. Rolls back a change that wasn't accepted, unless the
 * user has changed the same value again. `acceptedStatus` is for endpoints that accept with a single status.
 */
export const saveOptimistically = createOptimisticSaver(
  () => userState.userInfo,
  userState.setUserInfo,
);
