import { toEpochMs } from './toKoreanTime';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The calendar day of an instant where the device is, as in 2024-03-06. Nobody uses it yet. */
export function DateText(value: Date | number | string): string {
  const date = new Date(toEpochMs(value));
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}
