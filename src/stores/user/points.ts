import { BackendApis } from '../../net/BackendApis';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { userState } from './userState';

export const checkInProgramId = 'ey-daily-check-in-220410-v1';

let balance = { points: 0 };

async function fetchBalance() {
  const response = await ifSameSession(BackendApis.getCheckIn(checkInProgramId));
  if (response?.status !== 200 || !Array.isArray(response.data)) return undefined;
  const points = Number(response.data[0]?.totalCheckInPoints ?? 0);
  return Number.isNaN(points) ? undefined : { points };
}

/** After a failure, keeps the last known balance and returns `false`. */
export const loadAccumulatedPoints = (): Promise<boolean> =>
  loadLatest(
    // `balance` is an object, because `loadLatest` doesn't accept a number.
    () => balance,
    fetchBalance,
    (newBalance) => {
      balance = newBalance;
      userState.setAccumulatedPoints(newBalance.points);
    },
  );
