import { toKoreanTime } from './toKoreanTime';

/** "24.06.01 00:00" in Korea; nothing for a time that cannot be read. */
export function formatToKoreanDateMidnightKST(moment?: string | null): string {
  const time = moment ? toKoreanTime(moment) : undefined;
  return time?.isValid() ? time.format('YY.MM.DD HH:mm') : '';
}
