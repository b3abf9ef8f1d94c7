import { convertNumToDayText } from './convertNumToDayText';
import { getDayOfWeekLabel } from './getDayOfWeekLabel';
import { toKoreanTime } from './toKoreanTime';

/** For example "내일 3/5(목)". */
export const formatArrivalDay = (date: string, now = Date.now()): string =>
  `${convertNumToDayText(date, now)}${toKoreanTime(date).format('M/D')}(${getDayOfWeekLabel(date)})`;
