import { formatArrivalDay } from './formatArrivalDay';
import { formatToKoreanDateMidnightKST } from './formatToKoreanDateMidnightKST';
import { epochDayInKorea, hourInKorea } from './hoursInKorea';

// A Tuesday, 23:30 in Korea.
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-03-05T14:30:00Z') }));
afterEach(() => jest.useRealTimers());

test.each([
  ['2024-03-05', '2024-03-05', '오늘 3/5(화)'],
  ['2024-03-05', '2024-03-06', '내일 3/6(수)'],
  ['2024-03-05', '2024-03-07T01:00:00+09:00', '모레 3/7(목)'],
  ['2024-03-05', '2024-03-10', '3/10(일)'],
  ['2026-03-04', '2026-03-04T20:00:00+09:00', '오늘 3/4(수)'],
  ['2026-03-04', '2026-03-05', '내일 3/5(목)'],
  ['2026-03-04', '2026-03-05T16:00:00Z', '모레 3/6(금)'],
  ['2026-03-04', '2026-03-07', '3/7(토)'],
  ['2026-03-04', '2026-03-03', '3/3(화)'],
])('on %s, the arrival day %s is shown as "%s"', (today, date, text) => {
  jest.setSystemTime(new Date(`${today}T23:59:00+09:00`));
  expect(formatArrivalDay(date)).toBe(text);
});

test('days and hours follow Korean time, nine hours ahead of UTC', () => {
  const now = Date.now();
  const laterToday = now + 30 * 60_000;
  expect([now, laterToday].map(hourInKorea)).toEqual([23, 0]);
  expect(epochDayInKorea(laterToday) - epochDayInKorea(now)).toBe(1);
  expect(formatToKoreanDateMidnightKST(new Date(laterToday).toISOString())).toBe('24.03.06 00:00');
  expect(formatToKoreanDateMidnightKST('soon')).toBe('');
});
