import { toKoreanTime } from './toKoreanTime';

// Makes tests fail if the code reads the device's local time.
beforeEach(() => {
  for (const field of ['getTimezoneOffset', 'getDate', 'getHours', 'setDate', 'setHours'] as const)
    jest.spyOn(Date.prototype, field).mockReturnValue(Number.NaN);
});

test.each([
  ['an evening in London', '2024-03-01T20:30:00Z', '2024-03-02 05:30'],
  ['a date without a time', '2024-03-02', '2024-03-02 00:00'],
  ["a time in a courier's format", '2024-03-02 18:05:03', '2024-03-02 18:05'],
  ["a time in another courier's format", '2024.03.02 18:05', '2024-03-02 18:05'],
  ['a time without a time zone', '2024-03-02T00:05:03', '2024-03-02 00:05'],
  ['the end of an unlimited period', '9999-12-31T23:59:59Z', '10000-01-01 08:59'],
  ['an existing moment', toKoreanTime('2024-03-01T20:30:00Z'), '2024-03-02 05:30'],
])('converts %s to Korean time', (_, moment, expected) => {
  expect(toKoreanTime(moment).format('YYYY-MM-DD HH:mm')).toBe(expected);
});

test.each([undefined, null, '', '0000-00-00 00:00:00', 1e20])(
  'the time "%s" is invalid',
  (moment) => {
    expect(toKoreanTime(moment).isValid()).toBe(false);
    expect(toKoreanTime(moment).format('YYYY-MM-DD')).toBe('');
  },
);

test('days are counted from midnight to midnight in Korea', () => {
  const midnight = '2024-03-02T15:00:00Z';
  expect(toKoreanTime(midnight).daysSince(toKoreanTime('2024-03-02T14:59:00Z'))).toBe(1);
  expect(toKoreanTime('2024-03-03T14:59:00Z').startOfDay().valueOf()).toBe(Date.parse(midnight));
});
