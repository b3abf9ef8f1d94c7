import type { ServiceResponse } from '../../net/service';
import { differences, rollBack } from '../sync/differences';
import { confirmOrRollBack } from './confirmOrRollBack';
import { refetchUserInfo } from './loadUserInfo';
import { userState } from './userState';

/** Creates a `saveOptimistically` for what shows somewhere else than in the user's record. */
export function createOptimisticSaver<Shown>(read: () => Shown, write: (shown: Shown) => void) {
  let latest: Promise<unknown>;
  return async (
    choose: () => Promise<ServiceResponse | undefined>,
    accepted?: number,
  ): Promise<boolean> => {
    const before = read();
    const request = choose();
    latest = request;
    const own = differences(before, read());
    const withoutIt = () => rollBack(own, read());
    const isShown = () => !own.length || withoutIt() !== read();
    const isTaken = await confirmOrRollBack(request, isShown, () => write(withoutIt()), accepted);
    // What was chosen meanwhile may have begun where this one ended. Only the record tells what stands.
    if (!isTaken && latest !== request) await refetchUserInfo();
    return isTaken;
  };
}

/**
 * For a choice that shows at once, such as a consent: `choose` changes the user's record, and gives the request that tells
 * the backend. Answers whether that was taken. What wasn't is put back, unless the user has chosen something else meanwhile.
 * Some backends take a choice with one status alone, which is `accepted`.
 */
export const saveOptimistically = createOptimisticSaver(
  () => userState.userInfo,
  userState.setUserInfo,
);
