import { toKoreanTime } from './toKoreanTime';

/** The weekday in Korea as one Korean letter. Empty if the date is invalid. */
export const getDayOfWeekLabel = (date: string): string =>
  '일월화수목금토'[toKoreanTime(date).day()] ?? '';
