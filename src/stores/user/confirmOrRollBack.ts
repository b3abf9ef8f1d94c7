import { discardServerError } from '../../net/discardServerError';
import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { AuthStore } from '../AuthStore';
import { refetchUserInfo } from './loadUserInfo';

/**
 * Whether the backend has taken a choice that is shown already. A lost response doesn't say, nor does a server that has
 * failed: then the user's record does. What was refused, or what nobody can tell, is put back. Some backends take a choice
 * with one status alone, which is `acceptedStatus`.
 */
export async function confirmOrRollBack(
  request: Promise<ServiceResponse | undefined>,
  isShown: () => boolean,
  rollBack: () => void,
  acceptedStatus?: number,
): Promise<boolean> {
  const { token } = AuthStore;
  const response = await request;
  if (acceptedStatus ? response?.status === acceptedStatus : isSuccess(response)) return true;
  const status = discardServerError(response) ? undefined : await refetchUserInfo();
  // It was the choice of somebody who has left.
  if (AuthStore.token !== token) return false;
  if (status === 200) return isShown();
  rollBack();
  return false;
}
