import { discardServerError } from '../../net/discardServerError';
import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { AuthStore } from '../AuthStore';
import { refetchUserInfo } from './loadUserInfo';

/**
 * Returns whether the backend has accepted an optimistic update, and rolls back a refused update. After a lost
 * response, `isShown` checks whether the reloaded user record contains the update.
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
  // The session has ended, so there is nothing to roll back.
  if (AuthStore.token !== token) return false;
  if (status === 200 && isShown()) return true;
  rollBack();
  return false;
}
