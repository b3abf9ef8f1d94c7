import { testBackend } from '../../../backend/startTestBackend';
import { connectRequests } from '../../stores/connectRequests';
import {
  determineHalfDayDealType,
  fetchHalfDayDealItemsWithGraphQL,
  fetchHalfDayDealItemsWithREST,
} from './fetchHalfDayDealItems';

testBackend();

test('both services sell the same products of this half of the day, at the same prices', async () => {
  connectRequests();
  const pricesOf = async (load: typeof fetchHalfDayDealItemsWithREST) =>
    (await load())
      .map(({ _id, teamPurchasePrice, individualPurchasePrice }) =>
        [_id, teamPurchasePrice, individualPurchasePrice].join(' '),
      )
      .sort();
  const prices = await pricesOf(fetchHalfDayDealItemsWithREST);
  expect(prices.length).toBeGreaterThan(0);
  // The newer one gives more at once.
  expect(await pricesOf(fetchHalfDayDealItemsWithGraphQL)).toEqual(expect.arrayContaining(prices));
});

test.each([
  ['2030-01-01T11:59:00+09:00', 'HALF_DAY_DEAL_PART1'],
  ['2030-01-01T12:01:00+09:00', 'HALF_DAY_DEAL_PART2'],
])('at %s the deal is %s', (now, deal) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(determineHalfDayDealType()).toBe(deal);
  jest.useRealTimers();
});
