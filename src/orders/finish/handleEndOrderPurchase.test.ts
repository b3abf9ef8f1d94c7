import { act } from '@testing-library/react-native';
import { appBridge } from '../../hosts/appBridge/appBridge';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { GameStore } from '../../stores/GameStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { applyLatePurchaseEffects, handleEndOrderPurchase } from './handleEndOrderPurchase';

const farmInfo = { _id: 'farm', itemType: 'onion' };
let cartLengthAtFarm = 0;
const request = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const isFarm = String(address).includes('get-specific-ongoing-grovio-info');
  if (isFarm) cartLengthAtFarm = OrderStore.currentUserOrdersList.length;
  return new Response(JSON.stringify({ status: 200, data: isFarm ? farmInfo : undefined }));
});
const countSentTo = (path: string) =>
  request.mock.calls.filter(([address]) => String(address).includes(path)).length;

const order = (_id: string, itemInfo: object = {}, more: Partial<Order> = {}) =>
  ({
    _id,
    status: 'pre-shipping',
    isTeamDeal: false,
    itemInfo: { itemId: 'apple', sellerId: 'seller', ...itemInfo },
    ...more,
  }) as Order;
const team = (size: number, status: Order['status'] = 'team-gathering') => ({
  status,
  isTeamDeal: true,
  teamDealInfo: { membersInfo: Array(size).fill({}), teamDealThreshold: 3 },
});
const twoPieces = { quantity: 2, selectedOption: { priceDifference: 2507 } };
const farm = { initialComponent: 'Grovio_Purchase' };

/** How many screens lie over the tabs. */
let index = 0;

async function pay(...ordersListProcessed: Order[]) {
  jest.clearAllMocks();
  const navigation = {
    pop: jest.fn(),
    navigate: jest.fn(),
    replace: jest.fn(),
    reset: jest.fn(),
    getState: () => ({ index }),
  };
  await handleEndOrderPurchase(
    navigation as unknown as AppNavigation,
    { status: 200, data: { ordersListProcessed } },
    { pop: 2 },
  );
  return navigation;
}

test.each<[string, Order[], string, string[]]>([
  ['a team of one’s own', [order('1', {}, team(1))], 'openingTeam', ['1']],
  ['a team of others', [order('1', {}, team(2))], 'joiningTeam', ['1']],
  ['the last place of a team', [order('1', {}, team(3, 'pre-shipping'))], 'joinedTeam', ['1']],
  [
    'the last place of a lottery',
    [order('1', { isLotteryItem: true }, team(3, 'pre-shipping'))],
    'teamLotteryParticipate',
    ['1'],
  ],
  [
    'a leftover beside a new team',
    [order('1', {}, team(1)), order('2', { isOverProducedItem: true })],
    'isOverProducedItem',
    ['2'],
  ],
  ['two products alone', [order('1'), order('2')], 'individualTenKPurchase', ['1', '2']],
])('who has paid for %s reads of just that', async (_label, paidOrders, orderState, ids) => {
  const { pop, navigate } = await pay(...paidOrders);
  expect(pop).toHaveBeenCalledWith(2);
  const [[screen, params]] = navigate.mock.calls;
  expect([screen, params.orderState]).toEqual(['EndOrderScreen', orderState]);
  expect(params.currentOrders.map(({ _id }: Order) => _id)).toEqual(ids);
});

test('a first purchase is one, also alone', async () => {
  UserStore.setIsPayedUser(false);
  await pay(order('1'));
  expect(UserStore.userInfo.isPayedUser).toBe(true);
});

test('a product on trial gives way to the end of its purchase, the shop itself does not', async () => {
  const trial = order('1', { characteristicItem: { isReviewExperienceItem: true } });
  expect((await pay(trial)).navigate).toHaveBeenCalledTimes(1);
  index = 1;
  expect((await pay(trial)).replace).toHaveBeenCalledTimes(1);
});

test.each<[string, (...paidOrders: Order[]) => Promise<unknown>]>([
  ['is shown', pay],
  ['nobody sees', (...paidOrders) => applyLatePurchaseEffects(paidOrders)],
])('of a payment whose end %s each order tells by its own marks, once', async (_label, finish) => {
  jest.clearAllMocks();
  const characteristics = (mark: object) => ({ characteristicItem: mark });
  await finish(
    order('points', { isCheckInDealItem: true }, { ...team(1), ...twoPieces }),
    order('cash back', { isCashbackItem: true }, team(3, 'pre-shipping')),
    order('review event', { isReviewEventSKU: true }, { ...team(2), ...twoPieces }),
    order('sample', characteristics({ isSampleExperienceItem: true }), team(2)),
    order('event', characteristics({ viralEngineType: 'share' }), team(2)),
    order('videos', { enteringComponent: 'Shorts_CoinShop' }),
    order('left over', { isOverProducedItem: true }),
  );
  expect(lastSentTo('/log-check-in-deal-purchase')).toEqual({ orderId: 'points', usedPoint: 501 });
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
  expect(Object.fromEntries(paths.map((path) => [path, countSentTo(path)]))).toEqual(
    expectedCounts,
  );
});

test('who closes the application at once has still earned what was promised: no telling waits for another answer', async () => {
  jest.clearAllMocks();
  UserStore.setIsPayedUser(false);
  UserStore.setRewardLinkInfo({ itemId: 'apple', invitorId: 'friend' });
  const respond = request.getMockImplementation()!;
  // What a friend gets depends on it.
  const firstPaymentPath = '/check-first-Payed';
  request.mockImplementation((address) =>
    String(address).includes(firstPaymentPath) ? respond(address) : new Promise(() => {}),
  );
  const entryParams = { enteringComponent: 'CheckInDeal', ...farm };
  pay(order('1', { isCashbackItem: true, teamPurchasePrice: 9000, ...entryParams }, team(1)));
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  request.mockImplementation(respond);
  const lastSentTo = [
    '/log-cashback-purchase',
    '/log-check-in-purchase',
    '/update-reward-share-link',
  ];
  for (const path of [firstPaymentPath, ...lastSentTo])
    expect([path, countSentTo(path)]).toEqual([path, 1]);
});

test('a buyer from the farm finds it below the end of the purchase', async () => {
  OrderStore.setCurrentUserOrdersList([order('1')]);
  const { pop, reset } = await pay(order('1', farm, team(1)));
  // Checkout, which still lies open, never says that there is nothing to buy.
  expect([cartLengthAtFarm, OrderStore.currentUserOrdersList.length]).toEqual([1, 0]);
  expect(pop).not.toHaveBeenCalled();
  expect(reset.mock.calls[0][0].routes.map(({ name }: { name: string }) => name)).toEqual([
    'MainBottomTabNavigator',
    'GrovioMain',
    'EndOrderScreen',
  ]);

  // The farm rewards the brand week, too, but it lies in the shop.
  const brandWeek = { initialComponent: 'Brand_Week_Sep2025_Top10' };
  expect((await pay(order('1', brandWeek, team(1)))).reset).not.toHaveBeenCalled();

  appBridge.setOrderPayload({ crop: 'onion' });
  const harvest = await pay(order('1', { ...farm, enteringComponent: 'Grovio_Harvest' }));
  expect(appBridge.orderPayload).toBeNull();
  expect(harvest.reset).toHaveBeenCalledWith({
    index: 0,
    routes: [{ name: 'MainBottomTabNavigator' }],
  });
  // After a restart only the game knows what has grown.
  expect(lastSentTo('/games/grovio-shipping')).toEqual({ itemType: 'onion' });
  // The seller may thank for a crop, too.
  expect(countSentTo('/sellers/info')).toBe(1);
});

test.each([
  ['a label that only looks like theirs', { enteringComponent: 'Summer_shorts' }, 0],
  ['their list', { enteringComponent: 'Shorts_CoinShop' }, 1],
  ['a product above it', { enteringComponent: 'ItemScreen', journeyBlock: 'Shorts_CoinShop' }, 1],
  ['the list of another service', { enteringComponent: 'Shorts_A', journeyBlock: 'Kesho_B' }, 0],
])(
  'the videos reward a purchase from %s as often as they promise',
  async (_label, itemInfo, times) => {
    await pay(order('1', itemInfo));
    expect(countSentTo('/shorts/purchase-reward')).toBe(times);
    // The tabs have their usual colors.
    expect([UserStore.shortsReload, UserStore.shortsClicked]).toEqual([
      times ? true : undefined,
      undefined,
    ]);
  },
);

test('the check-in hears of what began there', async () => {
  await pay(order('1', { enteringComponent: 'SearchScreen' }));
  expect(countSentTo('/log-check-in-purchase')).toBe(0);
  await pay(order('2', { enteringComponent: 'ItemScreen', journeyBlock: 'CheckInDeal' }));
  expect(countSentTo('/log-check-in-purchase')).toBe(1);
});

test('of a payment that was known late, what the buyer has cancelled meanwhile earns nothing', async () => {
  const creditOrder = jest.spyOn(UserStore, 'updateUserEnvelopeMission');
  await applyLatePurchaseEffects([order('1', {}, { status: 'canceled-pre-shipping' }), order('2')]);
  expect(creditOrder.mock.calls.map(([, reason]) => reason)).toEqual(['order-item:2']);
});

/** What a path was sent last. */
const lastSentTo = (path: string) => {
  const [address, init] = request.mock.calls.findLast(([each]) => String(each).includes(path))!;
  const query = Object.fromEntries(new URL(String(address)).searchParams);
  return { ...query, ...(init?.body ? JSON.parse(String(init.body)) : {}) };
};
const trialItem = (name: string) => ({ characteristicItem: { [name]: true } });
test.each<[string, object, Partial<Order>, string, object]>([
  [
    'of the review event',
    { isReviewEventSKU: true },
    {},
    '/review-event/stock',
    { itemId: 'apple' },
  ],
  [
    'to be reviewed',
    trialItem('isReviewExperienceItem'),
    {},
    '/record-review-experience',
    { itemId: 'apple', orderId: 'order' },
  ],
  [
    'of the beauty trial',
    trialItem('isSampleExperienceItem'),
    {},
    '/record-sample-experience',
    { itemId: 'apple', sellerId: 'seller', orderId: 'order' },
  ],
  [
    'left over',
    { isOverProducedItem: true },
    { quantity: 3, selectedOption: { 0: 1 } },
    '/overproduced/stock',
    { itemId: 'apple', quantity: 3, selectedOption: { 0: 1 } },
  ],
  [
    'for which friends are wanted',
    {},
    { ...team(1), teamDealId: 'team', userId: 'me' },
    '/feed-no-images',
    { feedType: 'teamDeal', contents: { itemId: 'apple', teamDealId: 'team', invitorId: 'me' } },
  ],
  [
    'by way of a friend who is rewarded',
    { teamPurchasePrice: 9000 },
    {},
    '/update-reward-share-link/received',
    { linkReceivedId: 'received', linkGeneratedId: 'generated', orderId: 'order' },
  ],
  [
    'for no money',
    { characteristicItem: { isZeroWonStoreItem: true } },
    {},
    '/set-zero-won-store-is-received-mark',
    {},
  ],
  [
    'with an extra, from the farm',
    { enteringComponent: 'Grovio_Harvest' },
    { optionIndices: { 0: 1 } },
    '/give-reward-last-doc',
    { loggingRewardName: 'grovioHarvestOtionEvent' },
  ],
  [
    'that was grown',
    { enteringComponent: 'Grovio_Harvest' },
    {},
    '/games/grovio-shipping',
    { itemType: 'onion' },
  ],
])('of a product %s hears who counts or rewards it', async (_label, itemInfo, more, path, body) => {
  UserStore.changeUserInfo({ _id: 'me' });
  UserStore.setRewardLinkInfo({
    itemId: 'apple',
    invitorId: 'friend',
    linkReceivedId: 'received',
    linkGeneratedId: 'generated',
  });
  GameStore.setGrovioItemType('onion');
  await pay(order('order', itemInfo, more));
  expect(lastSentTo(path)).toMatchObject(body);
});

test.each([
  ['one’s own link', { itemId: 'apple', invitorId: 'me' }],
  ['a link to another product', { itemId: 'pear', invitorId: 'friend' }],
])('nobody is rewarded for %s', async (_label, link) => {
  UserStore.changeUserInfo({ _id: 'me' });
  UserStore.setRewardLinkInfo(link);
  await pay(order('order', { teamPurchasePrice: 9000 }));
  expect(countSentTo('/update-reward-share-link')).toBe(0);
});

test('the coupon by which a seller thanks is known to belong to its order', async () => {
  const seller = { _id: 'seller', permanentMarks: { didAgreeIssuingCoupon: true } };
  jest
    .spyOn(BackendApis, 'getSellerInfo')
    .mockResolvedValueOnce({ status: 200, data: seller } as never);
  const issueRepurchaseCouponBySeller = jest
    .spyOn(BackendApis, 'issueRepurchaseCouponBySeller')
    .mockResolvedValueOnce({ status: 2000, data: { _id: 'thanks' } } as never);
  OrderStore.setLoadedUserOrdersList([order('order'), order('other')]);
  await pay(order('order'));
  expect(issueRepurchaseCouponBySeller).toHaveBeenCalledWith('order', 'seller');
  expect(OrderStore.loadedUserOrdersList.map((each) => each.permanentMarks)).toEqual([
    { bySellerCouponId: 'thanks' },
    undefined,
  ]);
});

test('an event whose page has filled the cart shows the end of its purchase', async () => {
  const mapping = { status: 200, data: { redirectUrl: 'https://shop.example/event' } };
  jest.spyOn(BackendApis, 'getEventPageMapping').mockResolvedValue(mapping as never);
  const viral = order('order', { characteristicItem: { viralEngineType: 'share' } });
  OrderStore.setEventPageMapping('Summer');
  const navigateAfterPayment = async () => (await pay(viral)).navigate.mock.calls[0];
  expect((await navigateAfterPayment())[0]).toBe('WebEventPage');
  // The next purchase is its own.
  expect(await navigateAfterPayment()).toMatchObject([
    'EndOrderScreen',
    { orderState: 'joinedTeam' },
  ]);
});

test('what was bought from a page that leads nowhere back ends above the shop', async () => {
  const singleProductOrder = order('order', { characteristicItem: { removeNaviationStack: true } });
  const [[{ routes }]] = (await pay(singleProductOrder)).reset.mock.calls;
  expect(routes.map(({ name }: { name: string }) => name)).toEqual([
    'MainBottomTabNavigator',
    'EndOrderScreen',
  ]);
});

test.each([
  ['first', false, 1],
  ['later', true, 0],
])('a friend who is rewarded for a %s purchase', async (_label, isPayedUser, markCount) => {
  UserStore.changeUserInfo({ _id: 'me', isPayedUser });
  UserStore.setRewardLinkInfo({ itemId: 'apple', invitorId: 'friend' });
  await pay(order('order', { teamPurchasePrice: 9000 }));
  expect(lastSentTo('/update-reward-share-link/received').islinkRewardNB).toBe(!isPayedUser);
  expect(countSentTo('/users/log-payed-user')).toBe(markCount);
});
