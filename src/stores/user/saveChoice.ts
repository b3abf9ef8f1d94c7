import type { Answer } from '../../net/service';
import { undo } from '../differences';
import { isSaved } from './isSaved';
import { userState } from './userState';

/** As `saveChoice`, for what shows somewhere else than in the user's record. */
export const choiceSaver =
  <Shown>(read: () => Shown, write: (shown: Shown) => void) =>
  async (choose: () => Promise<Answer | undefined>, accepted?: number): Promise<boolean> => {
    const before = read();
    const request = choose();
    const after = read();
    const withoutIt = () => undo(before, after, read());
    const isShown = () => before === after || withoutIt() !== read();
    return isSaved(request, isShown, () => write(withoutIt()), accepted);
  };

/**
 * For a choice that shows at once, such as a consent: `choose` changes the user's record, and gives the request that tells
 * the backend. Answers whether that was taken. What wasn't is put back, unless the user has chosen something else meanwhile.
 * Some backends take a choice with one status alone, which is `accepted`.
 */
export const saveChoice = choiceSaver(() => userState.userInfo, userState.setUserInfo);
