/*
 * Checks the hour and day in Korea, the opening hours of the hourly deals and the labels of the
 * hours.
 */
import { epochDayInKorea, hourInKorea } from '../../text/hoursInKorea';
import { hourText, isValidTimeDealHour } from './timeDealHours';

// The last two rows use other time zones: 22:00 UTC is 7:00 the next day in Korea, and 9:00 at
// -05:00 is 23:00.
test.each([
  ['2026-12-23T06:59:59+09:00', 6, 'off', false],
  ['2026-12-23T07:00:00+09:00', 7, 'on', true],
  ['2026-12-23T22:59:59+09:00', 22, 'on', true],
  ['2026-12-23T23:00:00+09:00', 23, 'off', false],
  ['2026-12-22T22:00:00Z', 7, 'on', true],
  ['2026-12-23T09:00:00-05:00', 23, 'off', false],
])('at %s, which is hour %i in Korea, the hourly deals are %s', (moment, hour, _label, isOpen) => {
  expect(hourInKorea(Date.parse(moment))).toBe(hour);
  expect(isValidTimeDealHour(hour)).toBe(isOpen);
});

test('the day changes at midnight in Korea', () => {
  const days = ['23T23:59:59', '24T00:00:00', '24T08:59:59', '24T23:59:59', '25T00:00:00'].map(
    (time) => epochDayInKorea(Date.parse(`2026-12-${time}+09:00`)),
  );
  // Compares with the first day, so no absolute day number is needed.
  expect(days.map((day) => day - days[0]!)).toEqual([0, 1, 1, 1, 2]);
});

test('formats hours in Korean', () => {
  expect([7, 11, 12, 13, 22].map(hourText)).toEqual([
    '오전 7시',
    '오전 11시',
    '오후 12시',
    '오후 1시',
    '오후 10시',
  ]);
});
