/*
 * Tests what follows a payment: which screen opens, and which requests report stock, rewards and
 * marks. Most tests call `pay`, which runs `handleEndOrderPurchase` with a fake navigation object,
 * while a few call `applyPurchaseEffects` directly, as for a payment that is confirmed later.
 * `fetch` is replaced for the whole file, and the helpers search its recorded calls by path. Tests
 * that swap its implementation have to put the original back, because later tests share it.
 */
import { act } from '@testing-library/react-native';
import { appBridge } from '../../hosts/appBridge/appBridge';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { GameStore } from '../../stores/GameStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { applyPurchaseEffects } from './applyPurchaseEffects';
import { handleEndOrderPurchase } from './handleEndOrderPurchase';

/**
 * Answer to the request for the farm's status. Its crop matters when `GameStore` has none.
 */
const farmInfo = { _id: 'farm', itemType: 'onion' };
/**
 * Length of the cart at the moment of the farm request, which shows whether the cart was emptied
 * too early.
 */
let cartLengthAtFarm = 0;
/**
 * Creates a new `Response` for each call, because a response body can be read only once.
 */
const request = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const isFarm = String(address).includes('get-specific-ongoing-grovio-info');
  if (isFarm) cartLengthAtFarm = OrderStore.currentUserOrdersList.length;
  // `JSON.stringify` drops `undefined`, so other requests get a success without data. For the
  // first-payment check, this means that the payment is the first one.
  return new Response(JSON.stringify({ status: 200, data: isFarm ? farmInfo : undefined }));
});
/**
 * Matches part of the address, so `/update-reward-share-link` also counts requests to
 * `/update-reward-share-link/received`.
 */
const countSentTo = (path: string) =>
  request.mock.calls.filter(([address]) => String(address).includes(path)).length;

/**
 * `more` comes last and can override the status and `isTeamDeal`. The cast allows orders with just
 * the fields that the tests need.
 */
const order = (_id: string, itemInfo: object = {}, more: Partial<Order> = {}) =>
  ({
    _id,
    status: 'pre-shipping',
    isTeamDeal: false,
    itemInfo: { itemId: 'apple', sellerId: 'seller', ...itemInfo },
    ...more,
  }) as Order;
/**
 * The size and the status determine the kind of purchase: `team(1)` is a new team, `team(2)` is
 * one that the user joined, and `team(3, 'pre-shipping')` is complete.
 */
const team = (size: number, status: Order['status'] = 'team-gathering') => ({
  status,
  isTeamDeal: true,
  teamDealInfo: { membersInfo: Array(size).fill({}), teamDealThreshold: 3 },
});
/**
 * Gives a discount of 2 × 2507 = 5014 won, for which a check-in deal is expected to cost 501
 * points.
 */
const twoPieces = { quantity: 2, selectedOption: { priceDifference: 2507 } };
const farm = { initialComponent: 'Grovio_Purchase' };

/**
 * The timer fires after the promise callbacks that are already waiting, so work that `pay` doesn't
 * wait for can proceed. `act` covers React updates that this causes.
 */
const flushPromises = () => act(() => new Promise((resolve) => setTimeout(resolve)));

/** Position of the current screen in the stack. At 0, only the tabs are open. */
let index = 0;

/**
 * Pays for the given orders in one go and returns the navigation mocks for inspection.
 */
async function pay(...ordersListProcessed: Order[]) {
  // Clears the recorded calls but keeps the implementations, so counts after `pay` refer to this
  // payment alone.
  jest.clearAllMocks();
  const navigation = {
    pop: jest.fn(),
    navigate: jest.fn(),
    replace: jest.fn(),
    reset: jest.fn(),
    // Reads the outer `index` when called, so a test can change the depth of the stack before it
    // pays.
    getState: () => ({ index }),
  };
  await handleEndOrderPurchase(
    navigation as unknown as AppNavigation,
    { status: 200, data: { ordersListProcessed } },
    { pop: 2 },
  );
  return navigation;
}

// Each row has a label, the paid orders, the expected state and the IDs that the screen should
// get. The row with the bonus draw shows the priority: `isOverProducedItem` wins over the new
// team, and the screen gets only order 2.
test.each<[string, Order[], string, string[]]>([
  ['a new team', [order('1', {}, team(1))], 'openingTeam', ['1']],
  ["a place in another user's team", [order('1', {}, team(2))], 'joiningTeam', ['1']],
  ['the last place in a team', [order('1', {}, team(3, 'pre-shipping'))], 'joinedTeam', ['1']],
  [
    'the last place in a lottery team',
    [order('1', { isLotteryItem: true }, team(3, 'pre-shipping'))],
    'teamLotteryParticipate',
    ['1'],
  ],
  [
    'a product with a bonus draw, and a new team',
    [order('1', {}, team(1)), order('2', { isOverProducedItem: true })],
    'isOverProducedItem',
    ['2'],
  ],
  ['two products without a team', [order('1'), order('2')], 'individualTenKPurchase', ['1', '2']],
])(
  'after a payment for %s, `EndOrderScreen` gets the kind of purchase and the matching orders',
  async (_label, paidOrders, orderState, ids) => {
    const { pop, navigate } = await pay(...paidOrders);
    expect(pop).toHaveBeenCalledWith(2);
    // Takes the arguments of the first `navigate` call.
    const [[screen, params]] = navigate.mock.calls;
    expect([screen, params.orderState]).toEqual(['EndOrderScreen', orderState]);
    expect(params.currentOrders.map(({ _id }: Order) => _id)).toEqual(ids);
  },
);

test('marks the user as a paying customer after a purchase', async () => {
  // Starting from `false` makes sure that the purchase itself sets the mark.
  UserStore.setIsPayedUser(false);
  await pay(order('1'));
  expect(UserStore.userInfo.isPayedUser).toBe(true);
});

test('after buying a product of the review program, `EndOrderScreen` replaces the current screen, unless only the tabs are open', async () => {
  const trial = order('1', { characteristicItem: { isReviewExperienceItem: true } });
  expect((await pay(trial)).navigate).toHaveBeenCalledTimes(1);
  // Not set back, so the tests below also run with a screen above the tabs.
  index = 1;
  // Pays for the same order again. The navigation has to happen even though the effects of an
  // order run just once.
  expect((await pay(trial)).replace).toHaveBeenCalledTimes(1);
});

// Both ways of finishing a payment get the same orders and must send the same reports.
test.each<[string, (...paidOrders: Order[]) => Promise<unknown>]>([
  ['is confirmed immediately', pay],
  ['is confirmed later', (...paidOrders) => applyPurchaseEffects(paidOrders)],
])('reports each order once to the right service when the payment %s', async (_label, finish) => {
  jest.clearAllMocks();
  const characteristics = (mark: object) => ({ characteristicItem: mark });
  // One order for each kind of report, all in one payment, so a report that goes out for the wrong
  // order shows up as a count above 1.
  await finish(
    order('points', { isCheckInDealItem: true }, { ...team(1), ...twoPieces }),
    order('cash back', { isCashbackItem: true }, team(3, 'pre-shipping')),
    order('review event', { isReviewEventSKU: true }, { ...team(2), ...twoPieces }),
    order('sample', characteristics({ isSampleExperienceItem: true }), team(2)),
    order('event', characteristics({ viralEngineType: 'share' }), team(2)),
    order('videos', { enteringComponent: 'Shorts_CoinShop' }),
    order('left over', { isOverProducedItem: true }),
  );
  // `lastSentTo` is declared further down. That works because test callbacks run after the whole
  // module has been evaluated.
  expect(lastSentTo('/log-check-in-deal-purchase')).toEqual({ orderId: 'points', usedPoint: 501 });
  // The review event order has a price difference too, but it isn't a check-in deal, so points are
  // logged for just one order.
  const expectedCounts = {
    '/log-check-in-deal-purchase': 1,
    '/log-cashback-purchase': 1,
    '/review-event/stock': 1,
    '/record-sample-experience': 1,
    '/viral-engine-info': 1,
    '/shorts/purchase-reward': 1,
    '/overproduced/stock': 1,
  };
  const paths = Object.keys(expectedCounts);
  // Comparing all counts in one object shows every deviation in a single failure.
  expect(Object.fromEntries(paths.map((path) => [path, countSentTo(path)]))).toEqual(
    expectedCounts,
  );
});

test('reports rewards without waiting for unrelated responses', async () => {
  jest.clearAllMocks();
  // Together with the friend's link below, this makes the first-payment check necessary.
  UserStore.setIsPayedUser(false);
  UserStore.setRewardLinkInfo({ itemId: 'apple', invitorId: 'friend' });
  // Kept so that the normal answers can be restored before the expectations.
  const respond = request.getMockImplementation()!;
  const firstPaymentPath = '/check-first-Payed';
  // Every request except the first-payment check stays pending forever. A report that waited for
  // one of the others would never be sent.
  request.mockImplementation((address) =>
    String(address).includes(firstPaymentPath) ? respond(address) : new Promise(() => {}),
  );
  const entryParams = { enteringComponent: 'CheckInDeal', ...farm };
  // Not awaited, because `pay` may never finish while requests are pending.
  pay(order('1', { isCashbackItem: true, teamPurchasePrice: 9000, ...entryParams }, team(1)));
  await flushPromises();
  request.mockImplementation(respond);
  const expectedPaths = [
    '/log-cashback-purchase',
    '/log-check-in-purchase',
    '/update-reward-share-link',
  ];
  // Pairing the path with its count makes a failure name the path. The first-payment check must
  // also go out just once.
  for (const path of [firstPaymentPath, ...expectedPaths])
    expect([path, countSentTo(path)]).toEqual([path, 1]);
});

test('opens the end screen on top of the farming game after a purchase in the game', async () => {
  // Puts one order into the cart, so that the lengths before and after can be told apart.
  OrderStore.setCurrentUserOrdersList([order('1')]);
  // `farm` sets the component where the purchase began, which is what makes the game part of the
  // new stack.
  const { pop, reset } = await pay(order('1', farm, team(1)));
  // Checkout stays visible during the request, so the cart must not be empty yet.
  expect([cartLengthAtFarm, OrderStore.currentUserOrdersList.length]).toEqual([1, 0]);
  expect(pop).not.toHaveBeenCalled();
  // The routes run from the bottom of the stack to the top, so the end screen covers the game.
  expect(reset.mock.calls[0][0].routes.map(({ name }: { name: string }) => name)).toEqual([
    'MainBottomTabNavigator',
    'GrovioMain',
    'EndOrderScreen',
  ]);

  // After a purchase in the brand week, the farming game doesn't open.
  const brandWeek = { initialComponent: 'Brand_Week_Sep2025_Top10' };
  expect((await pay(order('1', brandWeek, team(1)))).reset).not.toHaveBeenCalled();

  // The harvest has to clear this payload, as the next lines check.
  appBridge.setOrderPayload({ crop: 'onion' });
  const harvest = await pay(order('2', { ...farm, enteringComponent: 'Grovio_Harvest' }));
  expect(appBridge.orderPayload).toBeNull();
  // A harvest ends on the tabs, without an end screen.
  expect(harvest.reset).toHaveBeenCalledWith({
    index: 0,
    routes: [{ name: 'MainBottomTabNavigator' }],
  });
  // The store contains no crop, as after a restart, so the app loads the crop from the backend.
  expect(lastSentTo('/games/grovio-shipping')).toEqual({ itemType: 'onion' });
  // A harvest can also earn a seller's coupon.
  expect(countSentTo('/sellers/info')).toBe(1);
});

test('after a harvest, waits only for the farming game', async () => {
  // Makes a first payment possible, so waiting for that check would hold up the harvest as well.
  UserStore.changeUserInfo({ isPayedUser: false, permanentMarks: {} });
  const respond = request.getMockImplementation()!;
  // Only requests to the game get an answer. If the harvest waited for any other request, `pay`
  // wouldn't return.
  request.mockImplementation((address) =>
    String(address).includes('/games/') ? respond(address) : new Promise(() => {}),
  );
  const { reset } = await pay(order('1', { ...farm, enteringComponent: 'Grovio_Harvest' }));
  // Restored before the expectation, so a failure here doesn't leave later tests with pending
  // requests.
  request.mockImplementation(respond);
  expect(reset).toHaveBeenCalled();
  // Fails before the other requests time out.
}, 10_000);

// The last column is the expected number of rewards. The rows cover both sources of credit,
// `enteringComponent` and `journeyBlock`, and the last row shows that a block of another service
// outweighs an entry from the videos.
test.each([
  ["doesn't reward a purchase from `Summer_shorts`", { enteringComponent: 'Summer_shorts' }, 0],
  ['rewards a purchase from the video shop', { enteringComponent: 'Shorts_CoinShop' }, 1],
  [
    'rewards a purchase of a product opened from the video shop',
    { enteringComponent: 'ItemScreen', journeyBlock: 'Shorts_CoinShop' },
    1,
  ],
  [
    "doesn't credit the video shop if another service led to the purchase",
    { enteringComponent: 'Shorts_A', journeyBlock: 'Kesho_B' },
    0,
  ],
])('%s', async (_label, itemInfo, times) => {
  await pay(order('1', itemInfo));
  // The reward is reported without `pay` waiting for it, so pending work has to run before the
  // checks.
  await flushPromises();
  expect(countSentTo('/shorts/purchase-reward')).toBe(times);
  // `shortsReload` is expected to be `true` only after a reward.
  expect([UserStore.shortsReload, UserStore.shortsClicked]).toEqual([
    times ? true : undefined,
    undefined,
  ]);
});

test('reports purchases that started in the check-in deals to the check-in service', async () => {
  // A purchase from the search comes first, to show that not every purchase is reported. `pay`
  // clears the calls, so the 1 below belongs to the second order alone.
  await pay(order('1', { enteringComponent: 'SearchScreen' }));
  expect(countSentTo('/log-check-in-purchase')).toBe(0);
  // `journeyBlock` names the check-in deals here, although the product was bought from its own
  // page.
  await pay(order('2', { enteringComponent: 'ItemScreen', journeyBlock: 'CheckInDeal' }));
  expect(countSentTo('/log-check-in-purchase')).toBe(1);
});

test('rewards an order once, even if the app learns of the payment again', async () => {
  const paidOrder = order('1', { enteringComponent: 'Shorts_shop' });
  await pay(paidOrder);
  // Called directly rather than through `pay`, which would clear the calls. The count therefore
  // covers both runs.
  await applyPurchaseEffects([paidOrder]);
  expect(countSentTo('/shorts/purchase-reward')).toBe(1);
});

test("doesn't reward an order that was canceled before the payment was confirmed", async () => {
  const creditOrder = jest.spyOn(UserStore, 'updateUserEnvelopeMission');
  // The canceled order comes first in the same payment, so the test also shows that it doesn't
  // stop the order after it.
  await applyPurchaseEffects([order('1', {}, { status: 'canceled-pre-shipping' }), order('2')]);
  // Looks at the second argument, the reason, which contains the order ID.
  expect(creditOrder.mock.calls.map(([, reason]) => reason)).toEqual(['order-item:2']);
});

/** Parameters and body of the last request to a path. */
const lastSentTo = (path: string) => {
  // Without a matching request, the destructuring throws, so the test fails here instead of
  // comparing an empty object.
  const [address, init] = request.mock.calls.findLast(([each]) => String(each).includes(path))!;
  const query = Object.fromEntries(new URL(String(address)).searchParams);
  // Merges the query and the JSON body, so tests needn't know which of them carries a field. The
  // body wins if both have the same name.
  return { ...query, ...(init?.body ? JSON.parse(String(init.body)) : {}) };
};
const trialItem = (name: string) => ({ characteristicItem: { [name]: true } });
// Each row has a label, item fields, order fields, the expected path and the expected data. The
// data is compared with `toMatchObject`, so it lists only the relevant fields, and `{}` merely
// requires that a request was sent.
test.each<[string, object, Partial<Order>, string, object]>([
  [
    'of the review event',
    { isReviewEventSKU: true },
    {},
    '/review-event/stock',
    { itemId: 'apple' },
  ],
  [
    'of the review program',
    trialItem('isReviewExperienceItem'),
    {},
    '/record-review-experience',
    { itemId: 'apple', orderId: 'order' },
  ],
  [
    'of the sample trial',
    trialItem('isSampleExperienceItem'),
    {},
    '/record-sample-experience',
    { itemId: 'apple', sellerId: 'seller', orderId: 'order' },
  ],
  [
    'with a bonus draw',
    { isOverProducedItem: true },
    { quantity: 3, selectedOption: { 0: 1 } },
    '/overproduced/stock',
    { itemId: 'apple', quantity: 3, selectedOption: { 0: 1 } },
  ],
  [
    'with a new team',
    {},
    { ...team(1), teamDealId: 'team', userId: 'me' },
    '/feed-no-images',
    { feedType: 'teamDeal', contents: { itemId: 'apple', teamDealId: 'team', invitorId: 'me' } },
  ],
  [
    "from a friend's reward link",
    { teamPurchasePrice: 9000 },
    {},
    '/update-reward-share-link/received',
    { linkReceivedId: 'received', linkGeneratedId: 'generated', orderId: 'order' },
  ],
  [
    "through a friend's team link",
    {},
    { linkShareDiscountLogs: [{ invitorId: 'friend', orderId: 'shared' } as never] },
    '/orders/team-deals/link-discounts',
    { invitorId: 'friend', invitorOrderId: 'shared', inviteeOrderId: 'order', itemId: 'apple' },
  ],
  [
    'for zero won',
    { characteristicItem: { isZeroWonStoreItem: true } },
    {},
    '/set-zero-won-store-is-received-mark',
    {},
  ],
  [
    'from the farming game with an extra option',
    { enteringComponent: 'Grovio_Harvest' },
    { optionIndices: { 0: 1 } },
    '/give-reward-last-doc',
    { loggingRewardName: 'grovioHarvestOtionEvent' },
  ],
  [
    'that was harvested in the farming game',
    { enteringComponent: 'Grovio_Harvest' },
    {},
    '/games/grovio-shipping',
    { itemType: 'onion' },
  ],
])('reports the purchase of a product %s', async (_label, itemInfo, more, path, body) => {
  UserStore.changeUserInfo({ _id: 'me' });
  // All rows share this link, but only the row with a price of 9000 earns the friend's reward. In
  // the others the price is `undefined`, which fails the comparison with the limits.
  UserStore.setRewardLinkInfo({
    itemId: 'apple',
    invitorId: 'friend',
    linkReceivedId: 'received',
    linkGeneratedId: 'generated',
  });
  // The crop is already in the store here, so the harvest needn't load it.
  GameStore.setGrovioItemType('onion');
  await pay(order('order', itemInfo, more));
  expect(lastSentTo(path)).toMatchObject(body);
});

// Either the sender or the product rules out the reward. The price of 9000 lies within the default
// limits, so it can't be the reason.
test.each([
  ["the user's own link", { itemId: 'apple', invitorId: 'me' }],
  ['a link to another product', { itemId: 'pear', invitorId: 'friend' }],
])("doesn't report a reward for %s", async (_label, link) => {
  UserStore.changeUserInfo({ _id: 'me' });
  UserStore.setRewardLinkInfo(link);
  await pay(order('order', { teamPurchasePrice: 9000 }));
  expect(countSentTo('/update-reward-share-link')).toBe(0);
});

test("a friend's link earns one reward, even if the user buys two variants of the product", async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  UserStore.setRewardLinkInfo({ itemId: 'apple', invitorId: 'friend' });
  // Both orders meet the conditions for the reward, so the count of 1 depends on picking a single
  // order.
  await pay(order('1', { teamPurchasePrice: 9000 }), order('2', { teamPurchasePrice: 9000 }));
  expect(countSentTo('/update-reward-share-link')).toBe(1);
});

test("stores the seller's coupon with the order that earned it", async () => {
  // The seller has agreed to issue coupons. `mockResolvedValueOnce` below limits this answer to a
  // single call.
  const seller = { _id: 'seller', permanentMarks: { didAgreeIssuingCoupon: true } };
  jest
    .spyOn(BackendApis, 'getSellerInfo')
    .mockResolvedValueOnce({ status: 200, data: seller } as never);
  const issueRepurchaseCouponBySeller = jest
    .spyOn(BackendApis, 'issueRepurchaseCouponBySeller')
    .mockResolvedValueOnce({ status: 2000, data: { _id: 'thanks' } } as never);
  // The second order is there to show that the coupon is stored with the matching order only.
  OrderStore.setLoadedUserOrdersList([order('order'), order('other')]);
  await pay(order('order'));
  // The coupon is issued and stored after `pay` has returned.
  await flushPromises();
  expect(issueRepurchaseCouponBySeller).toHaveBeenCalledWith('order', 'seller', expect.anything());
  expect(OrderStore.loadedUserOrdersList.map((each) => each.permanentMarks)).toEqual([
    { bySellerCouponId: 'thanks' },
    undefined,
  ]);
});

test('returns to the event page that started the purchase', async () => {
  const mapping = { status: 200, data: { redirectUrl: 'https://shop.example/event' } };
  // Applies to both payments, unlike an answer given once. The second payment could open the event
  // page too, so the end screen shows that the stored page was forgotten.
  jest.spyOn(BackendApis, 'getEventPageMapping').mockResolvedValue(mapping as never);
  // `viral` exists only as a kind of purchase, not as an `OrderState`, so the end screen is
  // expected to get `joinedTeam` even without a team.
  const viral = order('order', { characteristicItem: { viralEngineType: 'share' } });
  // Set once, before the first of the two payments.
  OrderStore.setEventPageMapping('Summer');
  // Resolves to the screen and the parameters of the first navigation.
  const navigateAfterPayment = async () => (await pay(viral)).navigate.mock.calls[0];
  expect((await navigateAfterPayment())[0]).toBe('WebEventPage');
  // The next purchase must not open the event page.
  expect(await navigateAfterPayment()).toMatchObject([
    'EndOrderScreen',
    { orderState: 'joinedTeam' },
  ]);
});

test('with `removeNaviationStack`, only the tabs stay open below the end screen', async () => {
  const singleProductOrder = order('order', { characteristicItem: { removeNaviationStack: true } });
  // Takes the routes from the first argument of the first `reset` call.
  const [[{ routes }]] = (await pay(singleProductOrder)).reset.mock.calls;
  expect(routes.map(({ name }: { name: string }) => name)).toEqual([
    'MainBottomTabNavigator',
    'EndOrderScreen',
  ]);
});

// The last column is the expected number of requests that mark the user as a paying customer.
test.each([
  ['a first payment', false, 1],
  ['a later payment', true, 0],
])(
  "reports to the backend that a purchase through a friend's link was %s",
  async (_label, isPayedUser, markCount) => {
    // With `isPayedUser` set, a first payment is ruled out from the start, whatever the backend
    // would answer.
    UserStore.changeUserInfo({ _id: 'me', isPayedUser });
    UserStore.setRewardLinkInfo({ itemId: 'apple', invitorId: 'friend' });
    await pay(order('order', { teamPurchasePrice: 9000 }));
    // The friend's reward is reported in both cases, but this field tells the backend whether the
    // buyer is new.
    expect(lastSentTo('/update-reward-share-link/received').islinkRewardNB).toBe(!isPayedUser);
    expect(countSentTo('/users/log-payed-user')).toBe(markCount);
  },
);
