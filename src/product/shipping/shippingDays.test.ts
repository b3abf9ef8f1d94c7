/*
 * Checks `getTodayDeparture` around its deadline and for each reason to be closed. A row gives a
 * Korean local time, the rules that differ from the shared ones, and the two expected flags.
 */
import { toKoreanTime } from '../../text/toKoreanTime';
import { getTodayDeparture } from './getTodayDeparture';

/**
 * Leaves `regularClosedDays` undefined, which matches no weekday. The row that sets it to 3 uses 4
 * March 2026, a Wednesday.
 */
const rules = { orderFinishDeadline: { hour: 14, minute: 0 }, irregularClosedDays: [] };

test.each<[string, string, object, boolean, boolean]>([
  ['before the deadline is shipped today', '2026-03-04T13:59:59', {}, false, true],
  ["at the deadline isn't shipped today", '2026-03-04T14:00:00', {}, false, false],
  ["on a Saturday isn't shipped the same day", '2026-03-07T09:00:00', {}, true, false],
  ["on a Sunday isn't shipped the same day", '2026-03-08T09:00:00', {}, true, false],
  [
    "on the seller's closed weekday isn't shipped the same day",
    '2026-03-04T09:00:00',
    { regularClosedDays: 3 },
    true,
    false,
  ],
  [
    "on a closed day that is stored with a time isn't shipped the same day",
    '2026-03-04T09:00:00',
    { irregularClosedDays: ['2026-03-03T15:30:00Z'] },
    true,
    false,
  ],
  ["on a holiday isn't shipped the same day", '2026-03-02T09:00:00', {}, true, false],
])('an order %s', (_, time, more, isClosed, isBeforeDeadline) => {
  // The explicit offset keeps the result independent of the time zone of the machine that runs the
  // test.
  const now = toKoreanTime(`${time}+09:00`);
  expect(getTodayDeparture(now, { ...rules, ...more }, ['2026-03-02'])).toMatchObject({
    isClosed,
    isBeforeDeadline,
  });
});
