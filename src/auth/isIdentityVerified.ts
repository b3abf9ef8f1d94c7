import { BackendApis } from '../net/BackendApis';
import { isSuccess } from '../net/unwrap';
import { createLocalOverrides } from '../stores/sync/localOverrides';

const identityOverrides = createLocalOverrides<object[]>();
/** The backend has just bound the person to the account. */
export const markIdentityVerified = () => identityOverrides.record([], [{ _id: 'own' }]);

/** Whether the account's person has proved who they are. Nobody knows while the backend gives no answer. */
export async function isIdentityVerified(): Promise<boolean | undefined> {
  const askedAt = performance.now();
  const answer = await BackendApis.getAuthenticatedUsers();
  return isSuccess(answer)
    ? identityOverrides.applyTo(answer.data ?? [], askedAt).length > 0
    : undefined;
}
