import { convertNumToDayText } from './convertNumToDayText';
import { getDayOfWeekLabel } from './getDayOfWeekLabel';
import { inKorea } from './inKorea';

/** "내일 3/5(목)" */
export const arrivalDay = (date: string, now = Date.now()): string =>
  `${convertNumToDayText(date, now)}${inKorea(date).format('M/D')}(${getDayOfWeekLabel(date)})`;
