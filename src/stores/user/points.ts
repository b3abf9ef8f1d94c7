import { BackendApis } from '../../net/BackendApis';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

/** The programme that runs at present. */
export const dailyCheckIn = 'ey-daily-check-in-220410-v1';

let asked = 0;
let shown = 0;

/** What the user has for coming every day. Without an answer the last known balance stays, and the promise says false. */
export async function loadAccumulatedPoints(): Promise<boolean> {
  const request = ++asked;
  const answer = await forThisSession(BackendApis.getCheckIn(dailyCheckIn));
  if (answer?.status !== 200 || !Array.isArray(answer.data)) return false;
  const points = Number(answer.data[0]?.totalCheckInPoints ?? 0);
  if (Number.isNaN(points)) return false;
  // An answer that was overtaken may be from before an exchange.
  if (request > shown) userState.setAccumulatedPoints(points);
  shown = Math.max(request, shown);
  return true;
}
