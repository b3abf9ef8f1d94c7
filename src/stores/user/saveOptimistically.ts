import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { findDifferences, rollBack } from '../sync/differences';
import { refetchUserInfo } from './loadUserInfo';
import { userState } from './userState';

/** Creates a function that shows a change at once and rolls it back if the backend refuses it. */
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
    const response = await request;
    // `sendChoice` gives up without a response only if the session changes or the choice is no longer valid.
    if (!response) return true;
    if (acceptedStatus ? response.status === acceptedStatus : isSuccess(response)) return true;
    write(rollBack(changes, read()));
    // If the user has made another change meanwhile, the rollback may be incomplete. Otherwise, the record isn't reloaded,
    // because a lagging replica could return the value before the latest accepted change.
    if (latestRequest !== request) refetchUserInfo();
    return false;
  };
}

/**
 * Returns `false` if the backend refuses the change. `applyChange` has to change the user's record and return the
 * request of `sendChoice`. Its response can take hours while the phone is offline, so screens must not wait for it.
 */
export const saveOptimistically = createOptimisticSaver(
  () => userState.userInfo,
  userState.setUserInfo,
);
