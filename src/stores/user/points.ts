import { BackendApis } from '../../net/BackendApis';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

/** The programme that runs at present. */
export const dailyCheckIn = 'ey-daily-check-in-220410-v1';

/** What the user has for coming every day. Without an answer the last known balance stays, and the promise says false. */
export async function loadAccumulatedPoints(): Promise<boolean> {
  const answer = await forThisSession(BackendApis.getCheckIn(dailyCheckIn));
  if (answer?.status !== 200 || !Array.isArray(answer.data)) return false;
  userState.setAccumulatedPoints(answer.data[0]?.totalCheckInPoints ?? 0);
  return true;
}
