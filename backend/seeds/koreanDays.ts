const hour = 60 * 60 * 1000;
const day = 24 * hour;
const offset = 9 * hour;
const restDays = '01-01 03-01 05-05 06-06 08-15 10-03 10-09 12-25'.split(' ');

/** The day in Korea as "2026-12-24". */
export const dayOf = (at: Date) => new Date(at.getTime() + offset).toISOString().slice(0, 10);

/** The days of this year and the next on which no parcel leaves, besides the weekends. */
export const holidays = (now: Date) =>
  [0, 1].flatMap((ahead) =>
    restDays.map((rest) => `${Number(dayOf(now).slice(0, 4)) + ahead}-${rest}`),
  );

function isWorkingDay(at: Date) {
  const weekday = new Date(at.getTime() + offset).getUTCDay();
  return weekday > 0 && weekday < 6 && !restDays.includes(dayOf(at).slice(5));
}

/** The same time of day, so many working days later. */
export function workingDaysAfter(now: Date, count: number) {
  let at = now;
  for (let left = count; left > 0; ) {
    at = new Date(at.getTime() + day);
    if (isWorkingDay(at)) left--;
  }
  return at;
}

/** A time of this day in Korea, such as 20, 10 for ten past eight in the evening. */
export const todayAt = (now: Date, hours: number, minutes = 0) =>
  new Date(Date.parse(`${dayOf(now)}T00:00:00+09:00`) + hours * hour + minutes * 60_000);

export const hourOf = (now: Date) => new Date(now.getTime() + offset).getUTCHours();

/** "12/24(목)" */
export function dayName(at: Date) {
  const [, month, date] = dayOf(at).split('-').map(Number);
  return `${month}/${date}(${'일월화수목금토'[new Date(at.getTime() + offset).getUTCDay()]})`;
}

/** The coming midnight in Korea; the one after it if less than an hour is left, so that nobody meets a deal at its end. */
export function endOfDay(now: Date) {
  const midnight = (at: number) => (Math.floor((at + offset) / day) + 1) * day - offset;
  return new Date(midnight(now.getTime() + hour));
}
