import { toKoreanTime } from './toKoreanTime';

/** A time in Korea, such as "24.06.01 00:00". Empty if the time is invalid. */
export function formatToKoreanDateMidnightKST(moment?: string | null): string {
  const time = moment ? toKoreanTime(moment) : undefined;
  return time?.isValid() ? time.format('YY.MM.DD HH:mm') : '';
}
