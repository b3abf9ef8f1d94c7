import { toKoreanTime } from './toKoreanTime';

/** The letter of the weekday in Korea; nothing for a date that cannot be read. */
export const getDayOfWeekLabel = (date: string): string =>
  '일월화수목금토'[toKoreanTime(date).day()] ?? '';
