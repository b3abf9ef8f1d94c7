import { BackendApis } from '../net/BackendApis';
import { isSuccess } from '../net/unwrap';
import { createLocalOverrides } from '../stores/sync/localOverrides';

const identityOverrides = createLocalOverrides<object[]>();
/** The backend has just bound the person to the account. */
export const markIdentityVerified = () => identityOverrides.record([], [{ _id: 'own' }]);

/** Whether the account's person has proved who they are. Nobody knows while the backend gives no answer. */
export async function isIdentityVerified(): Promise<boolean | undefined> {
  const requestedAt = performance.now();
  const response = await BackendApis.getAuthenticatedUsers();
  return isSuccess(response)
    ? identityOverrides.applyTo(response.data ?? [], requestedAt).length > 0
    : undefined;
}
