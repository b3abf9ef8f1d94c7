import { convertNumToDayText } from './convertNumToDayText';
import { getDayOfWeekLabel } from './getDayOfWeekLabel';
import { toKoreanTime } from './toKoreanTime';

/** Returns the day of an arrival, for example "내일 3/5(목)". */
export const formatArrivalDay = (date: string, now = Date.now()): string =>
  `${convertNumToDayText(date, now)}${toKoreanTime(date).format('M/D')}(${getDayOfWeekLabel(date)})`;
