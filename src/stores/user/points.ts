import { BackendApis } from '../../net/BackendApis';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { userState } from './userState';

/** The programme that runs at present. */
export const dailyCheckIn = 'ey-daily-check-in-220410-v1';

/** As it came last: of two equal numbers nobody can tell which is newer. */
let balance = { points: 0 };

async function fetchBalance() {
  const answer = await ifSameSession(BackendApis.getCheckIn(dailyCheckIn));
  if (answer?.status !== 200 || !Array.isArray(answer.data)) return undefined;
  const points = Number(answer.data[0]?.totalCheckInPoints ?? 0);
  return Number.isNaN(points) ? undefined : { points };
}

/** What the user has for coming every day. Without an answer the last known balance stays, and the promise says false. */
export const loadAccumulatedPoints = (): Promise<boolean> =>
  loadLatest(
    () => balance,
    fetchBalance,
    (latest) => {
      balance = latest;
      userState.setAccumulatedPoints(latest.points);
    },
  );
