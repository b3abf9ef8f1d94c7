import { BackendApis } from '../../net/BackendApis';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { userState } from './userState';

/** The programme that runs at present. */
export const dailyCheckIn = 'ey-daily-check-in-220410-v1';

/** As it came last: of two equal numbers nobody can tell which is newer. */
let balance = { points: 0 };

async function fetchBalance() {
  const response = await ifSameSession(BackendApis.getCheckIn(dailyCheckIn));
  if (response?.status !== 200 || !Array.isArray(response.data)) return undefined;
  const points = Number(response.data[0]?.totalCheckInPoints ?? 0);
  return Number.isNaN(points) ? undefined : { points };
}

/** What the user has for coming every day. Without an answer the last known balance stays, and the promise says false. */
export const loadAccumulatedPoints = (): Promise<boolean> =>
  loadLatest(
    () => balance,
    fetchBalance,
    (newBalance) => {
      balance = newBalance;
      userState.setAccumulatedPoints(newBalance.points);
    },
  );
