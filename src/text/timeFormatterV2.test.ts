import { timeFormatterV2 } from './timeFormatterV2';

const second = 1000;
const minute = 60 * second;
const hour = 60 * minute;
const day = 24 * hour;

const anHour = hour + 2 * minute + 3.45 * second;
const overADay = day + 2 * hour + 3 * minute + 4.5 * second;

test.each([
  [anHour, 1000, {}, '01:02:03'],
  [anHour, 100, {}, '01:02:03.4'],
  [5.3 * second, 100, {}, '00:00:05.3'],
  [overADay, 1000, {}, '1일 2시간'],
  [3 * day + second, 1000, {}, '3일 0시간'],
  [overADay, 100, { isEventDeal: true }, '26:03:04.5'],
  [day + 59 * second, 100, { isEventDeal: true }, '24:00:59.0'],
  [anHour, 1000, { isEventDeal: true }, '01:02:03'],
  [overADay, 1000, { isTimeDeal: true }, '26시간 03분 04초'],
  [59 * second, 1000, { isTimeDeal: true }, '0시간 00분 59초'],
  [overADay, 1000, { isEventDeal: true, isTimeDeal: true }, '26시간 03분 04초'],
  [overADay, 1000, { isLureDeal: true }, '마감 1일전'],
  [2 * hour + 5 * minute + 9 * second, 1000, { isLureDeal: true }, '2:05:09 남음'],
  [overADay, 1000, { onlySeconds: true }, '93784'],
  [29.5 * second, 1000, { onlySeconds: true }, '29'],
  [overADay, 100, { removeHours: true }, '03:04.5'],
  [0, 1000, { onlySeconds: true }, '00:00:00'],
  [-5, 100, { isTimeDeal: true }, '00:00:00.0'],
  [Number.NaN, 100, {}, ''],
])(
  'formats %d ms, updated every %d ms, with the options %j as "%s"',
  (leftTime, interval, format, text) => {
    expect(timeFormatterV2(leftTime, interval, format)).toBe(text);
  },
);
