/*
 * Checks how the price falls from the regular price to the deal price as the steps advance, and
 * when the offer counts as over.
 */
import type { UserInfo } from '../../net/records/UserInfo';
import { getPriceAtStep, isFirstPurchaseDealOver } from './steps';

// The rows sit on both sides of the thresholds 19, 22 and 40. At step 19, 30% of the 6,000 won
// difference is taken off: 18,000 - 1,800 = 16,200.
test.each([
  [16, 18_000],
  [18, 18_000],
  [19, 16_200],
  [21, 16_200],
  [22, 13_800],
  [39, 13_800],
  [40, 12_000],
  [60, 12_000],
])('at step %i of the offer, a product costs %i won', (step, price) => {
  expect(getPriceAtStep(step, 18_000, 12_000)).toBe(price);
});

test('a product without a regular price always costs the deal price', () => {
  expect([16, 22, 40].map((step) => getPriceAtStep(step, 0, 12_000))).toEqual([
    12_000, 12_000, 12_000,
  ]);
});

test.each([
  ['over for a user who has bought something', { isPayedUser: true }, true],
  [
    'over for a user who has used the offer',
    { permanentMarks: { FirstConversionNudge_activeStep: 46 } },
    true,
  ],
  [
    'still on for a user who has accepted the offer but not used it',
    { permanentMarks: { FirstConversionNudge_activeStep: 42 } },
    false,
  ],
])('the first-purchase deal is %s', (_label, user, expected) => {
  expect(isFirstPurchaseDealOver({ isPayedUser: false, ...user } as UserInfo)).toBe(expected);
});
