import { toKoreanTime } from './toKoreanTime';

const words = ['오늘 ', '내일 ', '모레 '];

/** Returns "today", "tomorrow" or "the day after tomorrow" in Korean, and an empty text for any other day. */
export function convertNumToDayText(date: string, now = Date.now()): string {
  return words[toKoreanTime(date).daysSince(toKoreanTime(now))] ?? '';
}
