import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';
import { createOwnWord } from '../stores/ownWord';

const ownProofs = createOwnWord<object[]>();
/** The backend has just bound the person to the account. */
export const noteProof = () => ownProofs.note([], [{ _id: 'own' }]);

/** Whether the account's person has proved who they are. Nobody knows while the backend gives no answer. */
export async function hasProvedIdentity(): Promise<boolean | undefined> {
  const askedAt = performance.now();
  const answer = await BackendApis.getAuthenticatedUsers();
  return isGiven(answer) ? ownProofs.heed(answer.data ?? [], askedAt).length > 0 : undefined;
}
