import {
  getNextOpeningHour,
  getSaleMinutesAndSecondsLeft,
  tenMinDealState,
} from './tenMinDealState';

const times = {
  // A time without a zone is in Korean time.
  startTimeAM: '2026-12-23T08:00:00',
  endTimeAM: '2026-12-23 08:10:00',
  startTimePM: '2026-12-23T20:00:00+09:00',
  endTimePM: '2026-12-23T20:10:00+09:00',
};

test.each([
  ['00:00:00', 'before', 8, ''],
  ['07:59:59', 'before', 8, ''],
  ['08:00:00', 'now', 20, '10 0'],
  ['08:05:51', 'now', 20, '4 9'],
  ['08:10:00', 'now', 20, '0 0'],
  ['08:10:01', 'before', 20, ''],
  ['20:00:00', 'now', 8, '10 0'],
  ['20:10:01', 'after', 8, ''],
  ['23:59:59', 'after', 8, ''],
])(
  'at %s the state is "%s", the next sale starts at hour %i, and the time left is "%s"',
  (time, state, hour, timeLeft) => {
    const now = Date.parse(`2026-12-23T${time}+09:00`);
    expect(tenMinDealState(now, times)).toBe(state);
    expect(getNextOpeningHour(now, times)).toBe(hour);
    expect(getSaleMinutesAndSecondsLeft(now, times)).toBe(timeLeft);
  },
);

test('at 18:02 in New York, the morning sale in Korea is open for another eight minutes', () => {
  const now = Date.parse('2026-12-22T18:02:00-05:00');
  expect([tenMinDealState(now, times), getSaleMinutesAndSecondsLeft(now, times)]).toEqual([
    'now',
    '8 0',
  ]);
});
