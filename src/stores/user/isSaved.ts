import { isGiven } from '../../net/given';
import type { Answer } from '../../net/service';
import { wordOf } from '../../net/wordOf';
import { AuthStore } from '../AuthStore';
import { askWhatWasTaken } from './loadUserInfo';

/**
 * Whether the backend has taken a choice that is shown already. A lost answer doesn't say, nor does a server that has
 * failed: then the user's record does. What was refused, or what nobody can tell, is put back. Some backends take a choice
 * with one status alone, which is `accepted`.
 */
export async function isSaved(
  request: Promise<Answer | undefined>,
  isShown: () => boolean,
  putBack: () => void,
  accepted?: number,
): Promise<boolean> {
  const { token } = AuthStore;
  const answer = await request;
  if (accepted ? answer?.status === accepted : isGiven(answer)) return true;
  const status = wordOf(answer) ? undefined : await askWhatWasTaken();
  // It was the choice of somebody who has left.
  if (AuthStore.token !== token) return false;
  if (status === 200) return isShown();
  putBack();
  return false;
}
