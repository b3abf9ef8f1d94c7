import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderStatus } from '../../net/records/Order';
import { OrderStore } from '../OrderStore';
import { UserStore } from '../UserStore';
import {
  countOrdersEverPaid,
  getPointShortageAlert,
  hasDeletedAccountPurchasedViralItem,
  hasJoinedTeamOf,
  hasPurchasedViralOption,
  hasValidPurchase,
} from './purchaseEligibility';

const bought = (status: OrderStatus, fields: object = {}) =>
  OrderStore.setLoadedUserOrdersList([
    { status, itemInfo: { itemId: 'apple' }, ...fields } as Order,
  ]);

test("canceled, refunded and exchanged orders don't count as purchases", () => {
  UserStore.setUserId('me');
  const inTeamOf = (creatorId: string) => ({
    selectedOption: { isViralOption: true },
    teamDealId: 'team',
    teamDealInfo: { creatorId },
  });
  const facts = (itemId = 'apple') => [
    hasValidPurchase(),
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
    // `countOrdersEverPaid` also counts paid orders that were canceled, refunded or exchanged later.
    expect(countOrdersEverPaid()).toBe(status === 'pre-pay' ? 0 : 1);
  }
});

test("asks the backend whether the user's phone number has past orders of the product", async () => {
  const pastOrdersSpy = jest.spyOn(BackendApis, 'checkOrdersBeforLeavingService');
  UserStore.setPhoneNumber('');
  expect(await hasDeletedAccountPurchasedViralItem('apple')).toBe(false);
  expect(pastOrdersSpy).not.toHaveBeenCalled();

  UserStore.setPhoneNumber('01011112222');
  pastOrdersSpy.mockResolvedValueOnce({ status: 200, data: [{}] });
  expect(await hasDeletedAccountPurchasedViralItem('apple')).toBe(true);
  expect(pastOrdersSpy).toHaveBeenCalledWith('apple', '01011112222');
  pastOrdersSpy.mockResolvedValueOnce(undefined);
  expect(await hasDeletedAccountPurchasedViralItem('apple')).toBe(false);
});

test.each([
  ['allows a check-in deal with enough points', 600, true, true, undefined],
  [
    'refuses a check-in deal if one point is missing',
    599,
    true,
    true,
    '현재 599포인트 보유 중이에요.',
  ],
  // If the balance can't be loaded, only the backend checks the balance.
  ['allows a check-in deal if the balance is unknown', undefined, true, true, undefined],
  ['needs no points for other products', 0, false, true, undefined],
  [
    'needs no points for a check-in deal at the full price, without a team',
    0,
    true,
    false,
    undefined,
  ],
])('%s', async (_label, totalCheckInPoints, isDeal, isTeamDeal, reason) => {
  UserStore.setAccumulatedPoints(0);
  jest
    .spyOn(BackendApis, 'getCheckIn')
    .mockResolvedValue(
      totalCheckInPoints === undefined
        ? undefined
        : ({ status: 200, data: [{ totalCheckInPoints }] } as never),
    );
  const itemInfo = { isCheckInDealItem: isDeal };
  const selectedOption = { priceDifference: 3000 };
  const cartItem = { itemInfo, selectedOption, isTeamDeal, quantity: 2 } as Order;
  expect((await getPointShortageAlert(cartItem))?.[1]).toBe(reason);
});
