/** Divides a number and rounds it to one decimal. For example, 12345 divided by 10000 is "1.2만". */
export const formatWithUnit = (number: number, divider: number, unit: string): string =>
  (number / divider).toFixed(1).replace(/\.0$/, '') + unit;

/** A large number in Korean units: thousands or ten thousands. */
export function formatKoreanNumber(number: number): string {
  if (number < 1000) return String(number);
  return number < 10_000
    ? formatWithUnit(number, 1000, '천')
    : formatWithUnit(number, 10_000, '만');
}
