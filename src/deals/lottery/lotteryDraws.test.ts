/*
 * Checks when a lottery result becomes visible and which rules apply to it. The current time is
 * passed to `isAnnounced`, so the cases don't depend on the clock. The comparison is strict: at
 * 11:02:00 the result is still hidden, and one second later it is shown.
 */
import { hasNewLotteryRules, isAnnounced } from './lotteryDraws';

test.each([
  [
    'always shows the results of the oldest draws',
    '61b8af34c74c1e324290323a',
    undefined,
    '2021-12-01T00:00:00Z',
    true,
  ],
  [
    'hides the result of a later draw until its announcement',
    '61c55af2ac0d2522f26e56ce',
    undefined,
    '2021-12-27T11:02:00Z',
    false,
  ],
  [
    'shows the result of a later draw after its announcement',
    '61c55af2ac0d2522f26e56ce',
    undefined,
    '2021-12-27T11:02:01Z',
    true,
  ],
  [
    'hides the result of a new draw without a date',
    'another',
    undefined,
    '2026-12-23T00:00:00Z',
    false,
  ],
  [
    'shows the result of a draw after the date that the backend sends',
    'another',
    '2026-12-23T00:00:00Z',
    '2026-12-23T00:00:01Z',
    true,
  ],
])('%s', (_label, itemId, announcedAt, now, expected) => {
  expect(Boolean(isAnnounced(itemId, announcedAt, Date.parse(now)))).toBe(expected);
});

test('the lottery rules change at noon on 14 January 2022 in Korea', () => {
  // Korea is nine hours ahead of UTC, so 02:59:59Z is 11:59:59 there. Noon itself already belongs
  // to the new rules.
  expect(hasNewLotteryRules('2022-01-14T02:59:59Z')).toBe(false);
  expect(hasNewLotteryRules('2022-01-14T03:00:00Z')).toBe(true);
  expect(hasNewLotteryRules(undefined)).toBe(false);
});
