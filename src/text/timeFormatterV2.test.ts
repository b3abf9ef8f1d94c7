import { timeFormatterV2 } from './timeFormatterV2';

const second = 1000;
const minute = 60 * second;
const hour = 60 * minute;
const day = 24 * hour;

const anHour = hour + 2 * minute + 3.45 * second;
const overADay = day + 2 * hour + 3 * minute + 4.5 * second;

test.each([
  ['more than an hour', '01:02:03', anHour, 1000, {}],
  ['more than an hour with tenths of a second', '01:02:03.4', anHour, 100, {}],
  ['seconds with tenths of a second', '00:00:05.3', 5.3 * second, 100, {}],
  ['more than a day', '1일 2시간', overADay, 1000, {}],
  ['three days', '3일 0시간', 3 * day + second, 1000, {}],
  ['more than a day of an event deal', '26:03:04.5', overADay, 100, { isEventDeal: true }],
  ['a day of an event deal', '24:00:59.0', day + 59 * second, 100, { isEventDeal: true }],
  ['more than an hour of an event deal', '01:02:03', anHour, 1000, { isEventDeal: true }],
  ['more than a day of a time deal', '26시간 03분 04초', overADay, 1000, { isTimeDeal: true }],
  ['seconds of a time deal', '0시간 00분 59초', 59 * second, 1000, { isTimeDeal: true }],
  [
    'a deal with the flags of event and time deals',
    '26시간 03분 04초',
    overADay,
    1000,
    { isEventDeal: true, isTimeDeal: true },
  ],
  ['more than a day of a lure deal', '마감 1일전', overADay, 1000, { isLureDeal: true }],
  [
    'hours of a lure deal',
    '2:05:09 남음',
    2 * hour + 5 * minute + 9 * second,
    1000,
    { isLureDeal: true },
  ],
  ['more than a day in seconds', '93784', overADay, 1000, { onlySeconds: true }],
  ['half a minute in seconds', '29', 29.5 * second, 1000, { onlySeconds: true }],
  ['a time without its hours', '03:04.5', overADay, 100, { removeHours: true }],
  ['no remaining time', '00:00:00', 0, 1000, { onlySeconds: true }],
  ['a time after the end', '00:00:00.0', -5, 100, { isTimeDeal: true }],
  ['an invalid time', '', Number.NaN, 100, {}],
])('formats %s as "%s"', (_label, text, leftTime, interval, format) => {
  expect(timeFormatterV2(leftTime, interval, format)).toBe(text);
});
