import type { ServiceResponse } from '../../net/service';
import { findDifferences, rollBack } from '../sync/differences';
import { confirmOrRollBack } from './confirmOrRollBack';
import { refetchUserInfo } from './loadUserInfo';
import { userState } from './userState';

/** Creates a `saveOptimistically` for what shows somewhere else than in the user's record. */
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
    // What was chosen meanwhile may have begun where this one ended. Only the record tells what stands.
    if (!isAccepted && latestRequest !== request) await refetchUserInfo();
    return isAccepted;
  };
}

/**
 * For a choice that shows at once, such as a consent: `applyChange` changes the user's record, and gives the request that
 * tells the backend. Answers whether that was taken. What wasn't is put back, unless the user has chosen something else
 * meanwhile. Some backends take a choice with one status alone, which is `acceptedStatus`.
 */
export const saveOptimistically = createOptimisticSaver(
  () => userState.userInfo,
  userState.setUserInfo,
);
