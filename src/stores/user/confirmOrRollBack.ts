import { discardServerError } from '../../net/discardServerError';
import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { AuthStore } from '../AuthStore';
import { refetchUserInfo } from './loadUserInfo';

/**
 * Rolls back an optimistic update after a refusal, or if the outcome stays unknown. After a lost response, reloads the
 * user's record. `isShown` then returns whether the record contains the update.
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
  // Another user has signed in, so there is nothing to roll back.
  if (AuthStore.token !== token) return false;
  if (status === 200) return isShown();
  rollBack();
  return false;
}
