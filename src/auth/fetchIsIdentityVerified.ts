import { BackendApis } from '../net/BackendApis';
import { isSuccess } from '../net/unwrap';
import { createLocalOverrides } from '../stores/sync/localOverrides';

const identityOverrides = createLocalOverrides<object[]>();
/** Records locally that the user is verified, because the backend may still return outdated data. */
export const markIdentityVerified = () => identityOverrides.record([], [{ _id: 'own' }]);

/** Returns `undefined` if the request fails. */
export async function fetchIsIdentityVerified(): Promise<boolean | undefined> {
  const requestedAt = performance.now();
  const response = await BackendApis.getAuthenticatedUsers();
  return isSuccess(response)
    ? identityOverrides.applyTo(response.data ?? [], requestedAt).length > 0
    : undefined;
}
