export type AmPm = '오전' | '오후';

/** Returns `undefined` for hours above 24. */
export function toTwelveHourClock(digits: string): { hourText: string; amPm?: AmPm } | undefined {
  const hour = Number(digits);
  if (hour > 24) return undefined;
  if (hour === 24) return { hourText: '12', amPm: '오전' };
  return hour > 12 ? { hourText: String(hour - 12), amPm: '오후' } : { hourText: digits };
}

/** Returns an hour from 0 to 23. "오후 12시" (12 PM) is noon. */
export const toHourOfDay = (hourText: string, amPm: AmPm) =>
  (Number(hourText) % 12) + (amPm === '오후' ? 12 : 0);

export function formatReminderHour(hour = 0) {
  const amPm = hour >= 12 && hour < 24 ? '오후' : '오전';
  return `${amPm} ${hour > 12 ? hour - 12 : hour}시`;
}
