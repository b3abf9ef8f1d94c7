const hour = 60 * 60 * 1000;
const day = 24 * hour;
const offset = 9 * hour;
const fixedHolidays = '01-01 03-01 05-05 06-06 08-15 10-03 10-09 12-25'.split(' ');
/** New Year, the Buddha's birthday and the harvest festival, by months of the moon. */
const lunarHolidays = '1/1 1/2 4/8 8/14 8/15 8/16'.split(' ');
const lunarCalendar = new Intl.DateTimeFormat('en-u-ca-dangi', {
  month: 'numeric',
  day: 'numeric',
  timeZone: 'Asia/Seoul',
});

/** The day in Korea as "2026-12-24". */
export const koreanDateOf = (at: Date) =>
  new Date(at.getTime() + offset).toISOString().slice(0, 10);

function isHoliday(at: Date) {
  // The last month of a lunar year has 29 days or 30: its end is known by the day that follows.
  const [today, tomorrow] = [0, day].map((ahead) => lunarCalendar.format(at.getTime() + ahead));
  return (
    fixedHolidays.includes(koreanDateOf(at).slice(5)) ||
    lunarHolidays.includes(today!) ||
    tomorrow === '1/1'
  );
}

/** The days of the year to come on which no parcel leaves, besides the weekends. */
export const holidays = (now: Date) =>
  Array.from({ length: 365 }, (_, ahead) => new Date(now.getTime() + ahead * day))
    .filter(isHoliday)
    .map(koreanDateOf);

function isBusinessDay(at: Date) {
  const weekday = new Date(at.getTime() + offset).getUTCDay();
  return weekday > 0 && weekday < 6 && !isHoliday(at);
}

/** The same time of day, so many working days later. */
export function addBusinessDays(now: Date, count: number) {
  let at = now;
  for (let left = count; left > 0; ) {
    at = new Date(at.getTime() + day);
    if (isBusinessDay(at)) left--;
  }
  return at;
}

/** A time of this day in Korea, such as 20, 10 for ten past eight in the evening. */
export const todayAt = (now: Date, hours: number, minutes = 0) =>
  new Date(Date.parse(`${koreanDateOf(now)}T00:00:00+09:00`) + hours * hour + minutes * 60_000);

export const koreanHourOf = (now: Date) => new Date(now.getTime() + offset).getUTCHours();

/** "12/24(목)" */
export function formatKoreanDay(at: Date) {
  const [, month, date] = koreanDateOf(at).split('-').map(Number);
  return `${month}/${date}(${'일월화수목금토'[new Date(at.getTime() + offset).getUTCDay()]})`;
}

/** The coming midnight in Korea; the one after it if less than an hour is left, so that nobody meets a deal at its end. */
export function endOfDay(now: Date) {
  const midnight = (at: number) => (Math.floor((at + offset) / day) + 1) * day - offset;
  return new Date(midnight(now.getTime() + hour));
}
