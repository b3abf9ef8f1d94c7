import { BackendApis } from '../../net/BackendApis';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

/** The programme that runs at present. */
export const dailyCheckIn = 'ey-daily-check-in-220410-v1';

/** What the user has for coming every day. Without an answer the last known balance stays. */
export async function loadAccumulatedPoints() {
  const answer = await forThisSession(BackendApis.getCheckIn(dailyCheckIn));
  const points = answer?.status === 200 ? answer.data?.[0]?.totalCheckInPoints : undefined;
  if (points !== undefined) userState.setAccumulatedPoints(points);
}
