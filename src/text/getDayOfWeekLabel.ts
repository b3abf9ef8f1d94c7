import { toKoreanTime } from './toKoreanTime';

/** The weekday in Korea, for example "월". Empty if the date is invalid. */
export const getDayOfWeekLabel = (date: string): string =>
  '일월화수목금토'[toKoreanTime(date).day()] ?? '';
