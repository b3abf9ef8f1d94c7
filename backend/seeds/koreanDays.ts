const hour = 60 * 60 * 1000;
const day = 24 * hour;
const offset = 9 * hour;
const fixedHolidays = '01-01 03-01 05-05 06-06 08-15 10-03 10-09 12-25'.split(' ');
/** Lunar New Year, Buddha's Birthday and Chuseok, as month and day of the lunar calendar. */
const lunarHolidays = '1/1 1/2 4/8 8/14 8/15 8/16'.split(' ');
const lunarCalendar = new Intl.DateTimeFormat('en-u-ca-dangi', {
  month: 'numeric',
  day: 'numeric',
  timeZone: 'Asia/Seoul',
});

/** For example "2026-12-24". */
export const koreanDateOf = (date: Date) =>
  new Date(date.getTime() + offset).toISOString().slice(0, 10);

function isHoliday(date: Date) {
  // The last day of the lunar year is a holiday too. It is the 29th or the 30th.
  const [today, tomorrow] = [0, day].map((ahead) => lunarCalendar.format(date.getTime() + ahead));
  return (
    fixedHolidays.includes(koreanDateOf(date).slice(5)) ||
    lunarHolidays.includes(today!) ||
    tomorrow === '1/1'
  );
}

export const holidays = (now: Date) =>
  Array.from({ length: 365 }, (_, ahead) => new Date(now.getTime() + ahead * day))
    .filter(isHoliday)
    .map(koreanDateOf);

function isBusinessDay(date: Date) {
  const weekday = new Date(date.getTime() + offset).getUTCDay();
  return weekday > 0 && weekday < 6 && !isHoliday(date);
}

export function addBusinessDays(now: Date, count: number) {
  let date = now;
  for (let remainingDays = count; remainingDays > 0; ) {
    date = new Date(date.getTime() + day);
    if (isBusinessDay(date)) remainingDays--;
  }
  return date;
}

/** Returns a time of the current day in Korea. */
export const todayAt = (now: Date, hours: number, minutes = 0) =>
  new Date(Date.parse(`${koreanDateOf(now)}T00:00:00+09:00`) + hours * hour + minutes * 60_000);

export const koreanHourOf = (now: Date) => new Date(now.getTime() + offset).getUTCHours();

/** For example "12/24(목)". */
export function formatKoreanDay(time: Date) {
  const [, month, date] = koreanDateOf(time).split('-').map(Number);
  return `${month}/${date}(${'일월화수목금토'[new Date(time.getTime() + offset).getUTCDay()]})`;
}

export function getMidnightOverAnHourAway(now: Date) {
  const getNextMidnight = (at: number) => (Math.floor((at + offset) / day) + 1) * day - offset;
  return new Date(getNextMidnight(now.getTime() + hour));
}
