import { selectPurchaseBar } from './selectPurchaseBar';

type Entry = Parameters<typeof selectPurchaseBar>[0];

const barOf = ({ params, ...rest }: Partial<Entry>) =>
  selectPurchaseBar({ isNewUser: false, isInvited: false, ...rest, params: { ...params } });

const fromBrandWeek = { enteringComponent: 'Brand_Week_Sep2025_Top10' };
const fromTimeDeal = { enteringComponent: 'TimeDealScreen' };

test.each<[string, Partial<Entry>]>([
  ['ordinary', {}],
  ['cpmAd', { params: { cpmAdSetId: 'set' } }],
  ['tenMinDeal', { dealType: 'tenMinDeal', params: { cpmAdSetId: 'set' } }],
  ['cashback', { dealType: 'tenMinDeal', params: { cashbackItem: true } }],
  ['ordinary', { dealType: 'timeDeal', params: { ...fromTimeDeal, cashbackItem: true } }],
  ['cashback', { dealType: 'timeDeal', params: { cashbackItem: true } }],
  [
    'cashback',
    {
      dealType: 'timeDeal',
      params: { enteringComponent: 'BeautyItemComponent', cashbackItem: true },
    },
  ],
  ['invited', { isInvited: true, dealType: 'tenMinDeal' }],
  ['newUser', { isNewUser: true, isInvited: true }],
  ['harvest', { isGrovioItem: true, isNewUser: true }],
  ['brandWeek', { isGrovioItem: true, params: fromBrandWeek }],
])('selects the bar "%s" for %j', (bar, entry) => {
  expect(barOf(entry)).toBe(bar);
});
