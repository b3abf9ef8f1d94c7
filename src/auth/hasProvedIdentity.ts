import { BackendApis } from '../net/BackendApis';

/** Whether the account's person has proved who they are. Nobody knows while the backend gives no answer. */
export async function hasProvedIdentity(): Promise<boolean | undefined> {
  const answer = await BackendApis.getAuthenticatedUsers();
  return answer?.status === 200 ? Boolean(answer.data?.length) : undefined;
}
