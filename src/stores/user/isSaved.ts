import type { Answer } from '../../net/service';
import { loadUserInfo } from './loadUserInfo';

/**
 * Whether the backend has taken a choice that is shown already. A lost answer doesn't say, nor does a server that has
 * failed: then the user's record does. What was refused, or what nobody can tell, is put back.
 */
export async function isSaved(
  answer: Answer | undefined,
  isShown: () => boolean,
  putBack: () => void,
  accepted = 200,
): Promise<boolean> {
  if (answer?.status === accepted) return true;
  const isKnown = answer && !(answer.status >= 500 && answer.status < 600);
  const [status] = isKnown ? [] : await loadUserInfo(true);
  if (status === 200) return isShown();
  putBack();
  return false;
}
