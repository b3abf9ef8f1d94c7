import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { checkInType } from './checkInType';

/** Brings the one balance of the application up to date. Without an answer it stays as it was: checkout reads it, too. */
export async function loadPoints() {
  const answer = await BackendApis.getCheckIn(checkInType);
  if (answer?.status === 200)
    UserStore.setAccumulatedPoints(answer.data?.[0]?.totalCheckInPoints ?? 0);
}
