import { toKoreanTime } from './toKoreanTime';

const words = ['오늘 ', '내일 ', '모레 '];

/** What Koreans call a day that is near, counted by their calendar. It ends with a blank, ready to precede the date. */
export function convertNumToDayText(date: string, now = Date.now()): string {
  return words[toKoreanTime(date).daysSince(toKoreanTime(now))] ?? '';
}
