import { toKoreanTime } from './toKoreanTime';

const words = ['오늘 ', '내일 ', '모레 '];

/** Returns an empty text for other days. */
export function convertNumToDayText(date: string, now = Date.now()): string {
  return words[toKoreanTime(date).daysSince(toKoreanTime(now))] ?? '';
}
