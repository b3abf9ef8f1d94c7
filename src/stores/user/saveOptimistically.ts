import type { ServiceResponse } from '../../net/service';
import { findDifferences, rollBack } from '../sync/differences';
import { confirmOrRollBack } from './confirmOrRollBack';
import { refetchUserInfo } from './loadUserInfo';
import { userState } from './userState';

/** Creates a function that shows a change at once and rolls it back after a failure. */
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
    // If the user has made another change meanwhile, the rollback may be incomplete.
    if (!isAccepted && latestRequest !== request) await refetchUserInfo();
    return isAccepted;
  };
}

/**
 * Returns whether the backend has accepted the change. `applyChange` has to change the user's record and return the
 * request.
 */
export const saveOptimistically = createOptimisticSaver(
  () => userState.userInfo,
  userState.setUserInfo,
);
