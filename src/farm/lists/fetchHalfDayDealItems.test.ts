import { setDateOffset } from '../../../backend/setDateOffset';
import { testBackend } from '../../../backend/startTestBackend';
import { setUpRequestSession } from '../../stores/setUpRequestSession';
import {
  determineHalfDayDealType,
  fetchHalfDayDealItemsWithGraphQL,
  fetchHalfDayDealItemsWithREST,
} from './fetchHalfDayDealItems';

testBackend();
afterEach(() => {
  jest.useRealTimers();
  setDateOffset(0);
});

test.each([
  ['before', '10:00'],
  ['after', '14:00'],
])(
  '%s noon, the GraphQL service and the REST service return the same prices',
  async (_label, time) => {
    setDateOffset(Date.parse(`2030-01-01T${time}:00+09:00`) - Date.now());
    setUpRequestSession();
    const pricesOf = async (load: typeof fetchHalfDayDealItemsWithREST) =>
      (await load())
        .map(({ _id, teamPurchasePrice, individualPurchasePrice }) =>
          [_id, teamPurchasePrice, individualPurchasePrice].join(' '),
        )
        .sort();
    const prices = await pricesOf(fetchHalfDayDealItemsWithREST);
    expect(prices.length).toBeGreaterThan(0);
    // The REST service returns only the first page of products.
    expect(await pricesOf(fetchHalfDayDealItemsWithGraphQL)).toEqual(
      expect.arrayContaining(prices),
    );
  },
);

test.each([
  ['2030-01-01T11:59:00+09:00', 'HALF_DAY_DEAL_PART1'],
  ['2030-01-01T12:01:00+09:00', 'HALF_DAY_DEAL_PART2'],
])('at %s the deal is %s', (now, deal) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(determineHalfDayDealType()).toBe(deal);
});
