import { discardServerError } from '../../net/discardServerError';
import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { AuthStore } from '../AuthStore';
import { refetchUserInfo } from './loadUserInfo';

/**
 * Returns whether the backend has accepted an optimistic update. After a lost response or a server error it reloads the
 * user's record. `isShown` then tells whether the record contains the update. Rolls the update back if it was refused
 * or if the outcome stays unknown. `acceptedStatus` is for endpoints that accept with a single status.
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
  // If another user has signed in, there is nothing to roll back, because the update was the previous user's.
  if (AuthStore.token !== token) return false;
  if (status === 200) return isShown();
  rollBack();
  return false;
}
