import { BackendApis } from '../../net/BackendApis';
import type { TenMinDealTimeInfo } from '../../net/endpoints/deals';
import { hourInKorea } from '../../text/hoursInKorea';
import { toEpochMs } from '../../text/toKoreanTime';

const dayMs = 24 * 60 * 60 * 1000;

const getSaleWindows = ({ startTimeAM, endTimeAM, startTimePM, endTimePM }: TenMinDealTimeInfo) =>
  [
    [startTimeAM, endTimeAM],
    [startTimePM, endTimePM],
  ].map((edges) => edges.map(toEpochMs) as [start: number, end: number]);

/** Returns `undefined` if the request fails or a time is invalid. */
export async function fetchTenMinDealTimes(): Promise<TenMinDealTimeInfo | undefined> {
  const response = await BackendApis.getTenMinDealStartTime();
  const times = response?.status === 200 ? response.data : undefined;
  return times && getSaleWindows(times).flat().every(Number.isFinite) ? times : undefined;
}

/** Returns `undefined` if no sale is on. */
const saleEnd = (now: number, times: TenMinDealTimeInfo) =>
  getSaleWindows(times).find(([start, end]) => start <= now && now <= end)?.[1];

export function tenMinDealState(
  now: number,
  times: TenMinDealTimeInfo,
): 'before' | 'now' | 'after' {
  if (saleEnd(now, times) !== undefined) return 'now';
  return getSaleWindows(times).some(([start]) => now < start) ? 'before' : 'after';
}

/** Returns the hour of the next sale, which may be tomorrow's first sale. */
export function getNextOpeningHour(now: number, times: TenMinDealTimeInfo) {
  const starts = getSaleWindows(times).map(([start]) => start);
  return hourInKorea(starts.find((start) => now < start) ?? starts[0]! + dayMs);
}

/** Returns the remaining minutes and seconds, such as "4 9" for 4:09, or an empty string if no sale is on. */
export function getSaleMinutesAndSecondsLeft(now: number, times: TenMinDealTimeInfo) {
  const end = saleEnd(now, times);
  if (end === undefined) return '';
  const seconds = Math.floor((end - now) / 1000);
  return `${Math.floor(seconds / 60)} ${seconds % 60}`;
}
