import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderStatus } from '../../net/records/Order';
import { OrderStore } from '../OrderStore';
import { UserStore } from '../UserStore';
import {
  hasJoinedTeamOf,
  hasPurchased,
  hasPurchasedViralOption,
  lacksPoints,
  phoneHasPurchasedViralItem,
} from './buyerFacts';

const bought = (status: OrderStatus, more: object = {}) =>
  OrderStore.setLoadedUserOrdersList([{ status, itemInfo: { itemId: 'apple' }, ...more } as Order]);

test('only an order that is alive counts, and only for its own product', () => {
  UserStore.setUserId('me');
  const inTeamOf = (creatorId: string) => ({
    selectedOption: { isViralOption: true },
    teamDealId: 'team',
    teamDealInfo: { creatorId },
  });
  const facts = (itemId = 'apple') => [
    hasPurchased(),
    hasPurchasedViralOption(itemId),
    hasJoinedTeamOf(itemId),
  ];
  bought('refunding', inTeamOf('friend'));
  expect(facts()).toEqual([true, true, true]);
  expect(facts('pear')).toEqual([true, false, false]);
  bought('arrived', inTeamOf('me'));
  expect(facts()).toEqual([true, true, false]);
  for (const status of ['pre-pay', 'refunded', 'exchanged', 'canceled-team-gathering'] as const) {
    bought(status, inTeamOf('friend'));
    expect(facts()).toEqual([false, false, false]);
  }
});

test('the orders of a phone number stand in the way only when they are known', async () => {
  const ask = jest.spyOn(BackendApis, 'checkOrdersBeforLeavingService');
  UserStore.setPhoneNumber('');
  expect(await phoneHasPurchasedViralItem('apple')).toBe(false);
  expect(ask).not.toHaveBeenCalled();

  UserStore.setPhoneNumber('01011112222');
  ask.mockResolvedValueOnce({ status: 200, data: [{}] });
  expect(await phoneHasPurchasedViralItem('apple')).toBe(true);
  expect(ask).toHaveBeenCalledWith('apple', '01011112222');
  ask.mockResolvedValueOnce(undefined);
  expect(await phoneHasPurchasedViralItem('apple')).toBe(false);
});

test.each([
  [600, true, true, false],
  [599, true, true, true],
  [0, false, true, false],
  // Alone, the buyer pays the full price.
  [0, true, false, false],
])(
  'with %i points a check-in deal of 600 (%s) in a team (%s) is refused: %s',
  (points, isDeal, isTeamDeal, isRefused) => {
    UserStore.setAccumulatedPoints(points);
    const itemInfo = { isCheckInDealItem: isDeal };
    const selectedOption = { priceDifference: 3000 };
    expect(lacksPoints({ itemInfo, selectedOption, isTeamDeal, quantity: 2 } as Order)).toBe(
      isRefused,
    );
  },
);
