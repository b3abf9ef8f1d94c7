import type { Answer } from '../../net/service';
import { differences, undo } from '../differences';
import { isSaved } from './isSaved';
import { askWhatWasTaken } from './loadUserInfo';
import { userState } from './userState';

/** As `saveChoice`, for what shows somewhere else than in the user's record. */
export function choiceSaver<Shown>(read: () => Shown, write: (shown: Shown) => void) {
  let latest: Promise<unknown>;
  return async (choose: () => Promise<Answer | undefined>, accepted?: number): Promise<boolean> => {
    const before = read();
    const request = choose();
    latest = request;
    const own = differences(before, read());
    const withoutIt = () => undo(own, read());
    const isShown = () => !own.length || withoutIt() !== read();
    const isTaken = await isSaved(request, isShown, () => write(withoutIt()), accepted);
    // What was chosen meanwhile may have begun where this one ended. Only the record tells what stands.
    if (!isTaken && latest !== request) await askWhatWasTaken();
    return isTaken;
  };
}

/**
 * For a choice that shows at once, such as a consent: `choose` changes the user's record, and gives the request that tells
 * the backend. Answers whether that was taken. What wasn't is put back, unless the user has chosen something else meanwhile.
 * Some backends take a choice with one status alone, which is `accepted`.
 */
export const saveChoice = choiceSaver(() => userState.userInfo, userState.setUserInfo);
