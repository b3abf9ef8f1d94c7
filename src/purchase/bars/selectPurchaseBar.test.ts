/*
 * Checks the choice of a bar with plain objects, without rendering anything. Most rows meet more
 * than one condition, so they pin down the order of the checks in `selectPurchaseBar`; moving one
 * of its lines should break a row here.
 */
import { selectPurchaseBar } from './selectPurchaseBar';

type Entry = Parameters<typeof selectPurchaseBar>[0];

/**
 * Fills in a user who is neither new nor invited. `params` is spread separately, so a row without
 * it still passes an object.
 */
const barOf = ({ params, ...rest }: Partial<Entry>) =>
  selectPurchaseBar({ isNewUser: false, isInvited: false, ...rest, params: { ...params } });

const fromBrandWeek = { enteringComponent: 'Brand_Week_Sep2025_Top10' };
/**
 * As an origin, this turns a time deal with cash back into 'ordinary'. Without it, the same deal
 * gives 'cashback'.
 */
const fromTimeDeal = { enteringComponent: 'TimeDealScreen' };

test.each<[string, string, Partial<Entry>]>([
  ['an ordinary visit', 'ordinary', {}],
  ['a paid placement', 'cpmAd', { params: { cpmAdSetId: 'set' } }],
  [
    'a ten-minute deal in a paid placement',
    'tenMinDeal',
    { dealType: 'tenMinDeal', params: { cpmAdSetId: 'set' } },
  ],
  [
    'cash back during a ten-minute deal',
    'cashback',
    { dealType: 'tenMinDeal', params: { cashbackItem: true } },
  ],
  [
    'cash back in the list of time deals',
    'ordinary',
    { dealType: 'timeDeal', params: { ...fromTimeDeal, cashbackItem: true } },
  ],
  [
    'cash back during a time deal without an origin',
    'cashback',
    { dealType: 'timeDeal', params: { cashbackItem: true } },
  ],
  [
    'cash back during a time deal in a beauty trial',
    'cashback',
    {
      dealType: 'timeDeal',
      params: { enteringComponent: 'BeautyItemComponent', cashbackItem: true },
    },
  ],
  [
    'an invitation during a ten-minute deal',
    'invited',
    { isInvited: true, dealType: 'tenMinDeal' },
  ],
  ['an invited new user', 'newUser', { isNewUser: true, isInvited: true }],
  ['a harvest of a new user', 'harvest', { isGrovioItem: true, isNewUser: true }],
  ['a crop in the brand week', 'brandWeek', { isGrovioItem: true, params: fromBrandWeek }],
])('for %s, selects the purchase bar "%s"', (_label, bar, entry) => {
  expect(barOf(entry)).toBe(bar);
});
