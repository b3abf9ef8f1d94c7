import { arrivalDay } from '../../text/arrivalDay';
import { inKorea } from '../../text/inKorea';
import { departure } from './departure';

afterEach(() => jest.useRealTimers());

test.each([
  ['2026-03-04T20:00:00+09:00', '오늘 3/4(수)'],
  ['2026-03-05', '내일 3/5(목)'],
  ['2026-03-05T16:00:00Z', '모레 3/6(금)'],
  ['2026-03-07', '3/7(토)'],
  ['2026-03-03', '3/3(화)'],
])('on Wednesday, 4 March, an arrival on %s reads "%s"', (date, text) => {
  jest.useFakeTimers({ now: new Date('2026-03-04T23:59:00+09:00') });
  expect(arrivalDay(date)).toBe(text);
});

const rules = { orderFinishDeadline: { hour: 14, minute: 0 }, irregularClosedDays: [] };

test.each<[string, string, object, boolean, boolean]>([
  ['before the deadline', '2026-03-04T13:59:59', {}, false, true],
  ['at the deadline', '2026-03-04T14:00:00', {}, false, false],
  ['on a Saturday', '2026-03-07T09:00:00', {}, true, false],
  ['on a Sunday', '2026-03-08T09:00:00', {}, true, false],
  ["on the seller's free Wednesday", '2026-03-04T09:00:00', { regularClosedDays: 3 }, true, false],
  [
    'on a day off that is given with a time',
    '2026-03-04T09:00:00',
    { irregularClosedDays: ['2026-03-03T15:30:00Z'] },
    true,
    false,
  ],
  ['on a holiday', '2026-03-02T09:00:00', {}, true, false],
])('%s', (_, time, more, isClosed, isOpen) => {
  const now = inKorea(`${time}+09:00`);
  expect(departure(now, { ...rules, ...more }, ['2026-03-02'])).toMatchObject({ isClosed, isOpen });
});
