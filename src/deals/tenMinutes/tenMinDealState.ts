import { BackendApis } from '../../net/BackendApis';
import type { TenMinDealTimeInfo } from '../../net/endpoints/deals';
import { hourInKorea } from '../../text/hoursInKorea';
import { timeOf } from '../../text/inKorea';

const day = 24 * 60 * 60 * 1000;

const windowsOf = ({ startTimeAM, endTimeAM, startTimePM, endTimePM }: TenMinDealTimeInfo) =>
  [
    [startTimeAM, endTimeAM],
    [startTimePM, endTimePM],
  ].map((edges) => edges.map(timeOf) as [start: number, end: number]);

/** The two sales of the day, if the shop tells them. */
export async function fetchTenMinDealTimes(): Promise<TenMinDealTimeInfo | undefined> {
  const answer = await BackendApis.getTenMinDealStartTime();
  const times = answer?.status === 200 ? answer.data : undefined;
  return times && windowsOf(times).flat().every(Number.isFinite) ? times : undefined;
}

/** When the present sale ends, if there is one. Both ends of a sale belong to it. */
const saleEnd = (now: number, times: TenMinDealTimeInfo) =>
  windowsOf(times).find(([start, end]) => start <= now && now <= end)?.[1];

export function tenMinDealState(
  now: number,
  times: TenMinDealTimeInfo,
): 'before' | 'now' | 'after' {
  if (saleEnd(now, times) !== undefined) return 'now';
  return windowsOf(times).some(([start]) => now < start) ? 'before' : 'after';
}

/** The hour at which the next sale begins, after the last one that of tomorrow. */
export function nextOpeningHour(now: number, times: TenMinDealTimeInfo) {
  const starts = windowsOf(times).map(([start]) => start);
  return hourInKorea(starts.find((start) => now < start) ?? starts[0]! + day);
}

/** Minutes and seconds, or nothing while nothing is sold. */
export function saleTimeLeft(now: number, times: TenMinDealTimeInfo) {
  const end = saleEnd(now, times);
  if (end === undefined) return '';
  const seconds = Math.floor((end - now) / 1000);
  return `${Math.floor(seconds / 60)} ${seconds % 60}`;
}
