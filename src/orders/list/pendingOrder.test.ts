/*
 * Checks whether an unpaid order may still be paid and how it is put back into the cart. The first
 * table changes one circumstance at a time, such as the stock, the price, the deal or the team,
 * and compares the message of `getPendingOrderError`. The later tests call `replaceCartWithOrder`
 * and look at `currentUserOrdersList`, which is the cart. Spies on `BackendApis` play the server,
 * while the two stores are real and keep their state between tests unless a test sets it.
 */
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { getPendingOrderError, replaceCartWithOrder } from './pendingOrder';

/**
 * Used both for the option saved in the order and for the product's current prices, so the two
 * agree unless a case overrides one of them.
 */
const price = { _id: '1', teamPurchasePrice: 10000, individualPurchasePrice: 12000 };
const options = {
  totalOptions: [[{ _id: '1', name: '3kg' }]],
  optionPrices: [{ ...price, stockNumber: 9, sold_out: false }],
};
/**
 * Two pieces of the first option. `more` is spread last and so can replace any field, including
 * `selectedOption`.
 */
const pending = (itemInfo: object = {}, more: Partial<Order> = {}) =>
  ({
    _id: 'order',
    status: 'pre-pay',
    createdAt: '2026-12-20T00:00:00.000Z',
    quantity: 2,
    selectedOption: { ...price, 0: 0 },
    itemInfo: { itemId: 'apple', ...itemInfo },
    ...more,
  }) as Order;

const checkItemSoldOut = jest.spyOn(BackendApis, 'checkItemSoldOut');
const getTeamDealMembersInfo = jest.spyOn(BackendApis, 'getTeamDealMembersInfo');
const getLinkReceivedInfo = jest.spyOn(BackendApis, 'getLinkReceivedInfo');

// Restores the unchanged product and a team that already contains the user, since a case may have
// replaced these replies. The team matters only to orders with a `teamDealId`.
beforeEach(() => {
  UserStore.changeUserInfo({ _id: 'me', meetUpInfo: undefined });
  checkItemSoldOut.mockResolvedValue({
    status: 2000,
    data: { soldOut: false, optionsInfo: options },
  });
  getTeamDealMembersInfo.mockResolvedValue({
    status: 200,
    data: { membersInfo: [{ userId: 'me' }] },
  } as never);
});

/**
 * Returns a function instead of setting the reply at once. The table is built before `beforeEach`
 * runs, so a reply set there would be overwritten.
 */
const stock = (data: object) => () =>
  checkItemSoldOut.mockResolvedValue({ status: 2000, data: { soldOut: false, ...data } });
const noChange = () => {};

const createDealOrder = (dealType: string) =>
  pending({ characteristicItem: { dealType } }, { isTeamDeal: true });
/**
 * Raises the team price from 10,000 to 15,000 and places the end of the deal one minute in the
 * past.
 */
function afterDeal() {
  stock({ optionsInfo: { ...options, optionPrices: [{ ...price, teamPurchasePrice: 15_000 }] } })();
  // The phone's clock is five minutes slow.
  const serverTime = Date.now() + 5 * 60_000;
  // Counts back from the server's time. The deal ran from 11 minutes to 1 minute ago, which on the
  // slow phone is from 6 minutes ago to 4 minutes ahead. Code that trusted the phone's clock would
  // therefore take the deal to be still running.
  const minutesAgo = (minutes: number) => new Date(serverTime - minutes * 60_000).toISOString();
  const [startTimeAM, endTimeAM] = [minutesAgo(11), minutesAgo(1)];
  // The morning and the afternoon windows are the same, so the result doesn't depend on the time
  // of day of the test run.
  const data = { startTimeAM, endTimeAM, startTimePM: startTimeAM, endTimePM: endTimeAM };
  jest.spyOn(BackendApis, 'getTenMinDealStartTime').mockResolvedValue({ status: 200, data });
  jest.spyOn(BackendApis, 'getCurrentDate').mockResolvedValue({ status: 200, data: minutesAgo(0) });
}

// The columns are the order, the preparation, a part of the expected message, and whether the
// dialog should lead to the product. No message means that the order can be paid. The cash back is
// stored as a negative amount, so a change from -500 to 0 is a loss for the user.
test.each<[string, Order, () => unknown, string | undefined, boolean?]>([
  ['can be paid if nothing has changed', pending(), noChange, undefined],
  [
    'can be paid if the stock request gets no response',
    pending(),
    () => checkItemSoldOut.mockResolvedValue(undefined),
    undefined,
  ],
  ["can't be paid if the product is sold out", pending(), stock({ soldOut: true }), '품절'],
  [
    "can't be paid if the price has changed",
    pending(),
    stock({
      optionsInfo: { ...options, optionPrices: [{ ...price, individualPurchasePrice: 1 }] },
    }),
    '옵션정보가 변경',
    true,
  ],
  [
    'without a team can be paid if only the team price has changed',
    pending(),
    stock({ optionsInfo: { ...options, optionPrices: [{ ...price, teamPurchasePrice: 1 }] } }),
    undefined,
  ],
  [
    "with a team can't be paid if the team price has changed",
    pending({}, { isTeamDeal: true }),
    stock({ optionsInfo: { ...options, optionPrices: [{ ...price, teamPurchasePrice: 1 }] } }),
    '옵션정보가 변경',
    true,
  ],
  [
    "can't be paid if the option no longer exists",
    pending(),
    stock({ optionsInfo: { totalOptions: [[]], optionPrices: [] } }),
    '옵션정보가 변경',
    true,
  ],
  [
    "can't be paid if the cash back is lower",
    pending(
      { isCashbackItem: true },
      { selectedOption: { ...price, 0: 0, platformSupportPrice: -500 } },
    ),
    stock({ optionsInfo: { ...options, optionPrices: [{ ...price, platformSupportPrice: 0 }] } }),
    '캐시백 혜택이 바뀌었어요',
    true,
  ],
  [
    "can't be paid if the price is higher after the end of a deal",
    createDealOrder('halfDayDeal_part1'),
    afterDeal,
    '특가가 끝났어요',
    true,
  ],
  [
    "can't be paid outside the ten-minute deals if the price is higher",
    createDealOrder('tenMinDeal'),
    afterDeal,
    '10분 핫딜이 끝나서',
  ],
  [
    "can't be paid if the user is already in the team",
    pending({}, { teamDealId: 'team' }),
    noChange,
    '이미 참여한 팀',
  ],
  [
    "from a first-purchase deal can't be paid after the first purchase",
    pending({ characteristicItem: { dealType: 'firstConversionNudgeDeal' } }),
    () => UserStore.changeUserInfo({ isPayedUser: true }),
    '1번만',
    true,
  ],
  [
    "from a first-purchase deal can't be paid after the end of the deal",
    pending({ characteristicItem: { dealType: 'firstConversionNudgeDeal' } }),
    () => UserStore.setFirstConversionNudgeActiveStep(60),
    '할인이 끝났어요',
    true,
  ],
  [
    "of a harvest from the farming game can't be paid",
    pending({ characteristicItem: { isGrovioItem: true } }),
    noChange,
    '그로비오',
  ],
])('an unpaid order %s', async (_label, order, prepare, message, leadsToProduct = false) => {
  // Runs after `beforeEach`, so its replies replace the default ones.
  prepare();
  const error = await getPendingOrderError(order);
  if (message) expect(error?.message).toContain(message);
  else expect(error).toBeUndefined();
  // No error counts as not leading to the product, which lets payable orders share this check.
  expect(error?.leadsToProduct ?? false).toBe(leadsToProduct);
});

// Only the status of the second order differs between the rows. Another unpaid order doesn't count
// as a purchase, but an arrived one does. The total is 2 × 12,000 = 24,000 in both rows, because
// the discount is kept in a field of its own.
test.each([
  ["applies the discount of a friend's link to the first purchase", 'pre-pay', 1200],
  ["doesn't apply the discount of a friend's link after an earlier purchase", 'arrived', 0],
] as const)('%s', async (_label, status, discount) => {
  getLinkReceivedInfo.mockResolvedValue({
    status: 2000,
    data: { paramsInfo: { zumivoInvitorId: 'friend' }, orderId: 'shared' },
  });
  OrderStore.setLoadedUserOrdersList([pending(), pending({}, { _id: 'other', status })]);
  OrderStore.setFinishedLoadingUserOrders(true);
  expect(await replaceCartWithOrder(pending(), 'MyOrder_PrePay', () => true)).toBe(true);
  expect(OrderStore.currentUserOrdersList).toMatchObject([
    { _id: 'order', totalPrice: 24000, initialLinkShareDiscountAmount: discount },
  ]);
});

// The cart has to keep the entry fields of the original visit, while `isFrom` names the list from
// which the user pays now.
test('a late payment keeps the information on how the user found the product', async () => {
  const entryParams = {
    enteringComponent: 'ReviewEventItemListScreen',
    initialComponent: 'Grovio_missionHunterPurchase',
    isCashbackItem: true,
  };
  await replaceCartWithOrder(pending(entryParams), 'MyOrder_PrePay', () => true);
  expect(OrderStore.currentUserOrdersList).toMatchObject([
    { itemInfo: { ...entryParams, isFrom: 'MyOrder_PrePay' } },
  ]);
});

test("doesn't put the unpaid order into the cart if the user has opened another checkout", async () => {
  const otherOrder = pending({ itemId: 'pear' }, { _id: 'other' });
  // A placeholder until the promise below is created. Its executor runs immediately, so `respond`
  // already resolves the request when it is called further down.
  let respond = (_response: undefined) => {};
  getLinkReceivedInfo.mockReturnValue(
    new Promise((resolve) => {
      respond = resolve;
    }),
  );
  OrderStore.setLoadedUserOrdersList([]);
  let isFocused = true;
  // Not awaited yet: the call is left waiting for the link information. The focus is passed as a
  // function, so the call can notice the change on the next line.
  const isInCart = replaceCartWithOrder(pending(), 'MyOrder_PrePay', () => isFocused);
  isFocused = false;
  // The other checkout fills the cart before the reply arrives. Continuing after the reply would
  // overwrite that cart with the old order.
  OrderStore.setCurrentUserOrdersList([otherOrder]);
  respond(undefined);
  expect(await isInCart).toBe(false);
  expect(OrderStore.currentUserOrdersList).toMatchObject([{ _id: 'other' }]);
});

// The total is 2 × 10,000 = 20,000 in both rounds. The individual price would give 24,000, so the
// user keeps the team price although the team is removed from the order.
test('after a completed meet-up, an unpaid team order becomes a single purchase at the team price', async () => {
  getLinkReceivedInfo.mockResolvedValue(undefined as never);
  const teamOrder = pending({}, { isTeamDeal: true, teamDealId: 'team' });
  // The round without a completed meet-up is the control: there the order has to keep its team.
  for (const meetUpCompleted of [false, true]) {
    UserStore.changeUserInfo({ meetUpInfo: { meetUpCompleted } as never });
    await replaceCartWithOrder(teamOrder, 'MyOrder_PrePay', () => true);
    expect(OrderStore.currentUserOrdersList).toMatchObject([
      {
        isTeamDeal: !meetUpCompleted,
        teamDealId: meetUpCompleted ? undefined : 'team',
        totalPrice: 20_000,
      },
    ]);
  }
});
