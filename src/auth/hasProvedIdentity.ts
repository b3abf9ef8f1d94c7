import { BackendApis } from '../net/BackendApis';
import { isGiven } from '../net/given';

/** Whether the account's person has proved who they are. Nobody knows while the backend gives no answer. */
export async function hasProvedIdentity(): Promise<boolean | undefined> {
  const answer = await BackendApis.getAuthenticatedUsers();
  return isGiven(answer) ? Boolean(answer.data?.length) : undefined;
}
