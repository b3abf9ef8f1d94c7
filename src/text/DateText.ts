import { toEpochMs } from './toKoreanTime';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The date in the device's time zone, such as 2024-03-06. Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function DateText(value: Date | number | string): string {
  const date = new Date(toEpochMs(value));
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}
