export const formatWithUnit = (number: number, divider: number, unit: string): string =>
  (number / divider).toFixed(1).replace(/\.0$/, '') + unit;

/** For example, 12345 becomes "1.2만". */
export function formatKoreanNumber(number: number): string {
  if (number < 1000) return String(number);
  return number < 10_000
    ? formatWithUnit(number, 1000, '천')
    : formatWithUnit(number, 10_000, '만');
}
