/*
 * Sends false or made-up data to the local backend and checks that it is refused or has no effect.
 * A new buyer is simulated before each test, and `callApi` sends requests under that buyer's
 * token. The tests compare what the backend reports before and after a request, or the results of
 * an honest and a false version of the same purchase. `createOrder` builds an order, `register`
 * announces it, `buy` also pays for it, and `fetchOutcome` follows it through shipping and
 * cancellation to the refund.
 */
import type { Order } from '../src/net/records/Order';
import type { AddressInfo, UserInfo } from '../src/net/records/UserInfo';
import { products } from './seeds/productList';
import { testBackend } from './startTestBackend';

const backend = testBackend();
/**
 * The token identifies the sender of a request, while `user` supplies the ids, the address and the
 * card that the orders are built from.
 */
interface Buyer {
  token: string;
  user: UserInfo;
}
/**
 * Without a buyer the request carries no token, as for the reset and for payments made at
 * KakaoPay.
 */
const callApi = (method: string, path: string, body?: unknown, buyer?: Buyer) =>
  backend.call(method, path, body, buyer?.token);

/**
 * Shipping to this address on Jeju costs something else than shipping to the simulated buyer's
 * default address. The test that moves a paid order depends on that difference.
 */
const islandAddress = {
  addressId: 'island',
  recipient: '김섬',
  postcode: '63000',
  postcodeAddress: '제주시 1',
  detailAddress: '2층',
  recipientPhoneNumber: '01011112222',
  frontDoorPassword: '',
  receivingMethod: 'door',
  detailForReceivingMethod: '',
} satisfies AddressInfo;

/**
 * Assigned anew before each test, and once more in the middle of the test that compares two
 * purchases. Helpers such as `fetchBelongings` read the variable when they are called, so they
 * follow the current buyer.
 */
let attacker: Buyer;
beforeEach(async () => {
  attacker = await backend.simulate('user', { phoneNumber: '01011112222' });
});

/**
 * Takes a snapshot of what the buyer owns: orders, coupons, points, the state of the game and
 * rewards. The whole answers are kept, so a changed status shows up as well as changed data. Two
 * snapshots with nothing in between must be equal, so a path whose answer depends on the moment of
 * the request doesn't belong here.
 */
const fetchBelongings = async () => {
  const paths = [
    '/backend/orders',
    '/backend/users/coupons',
    '/backend/users/daily-check-in',
    '/backend/users/daily-check-in/check-in-pig-reward-history',
    '/grovio-backend/games/local/state',
    '/services/rewards?of=Mine',
    '/services/rewards?of=Kesho',
    '/account/legacy/api/v1/users/me',
  ];
  const answers = [];
  for (const path of paths) answers.push(await callApi('GET', path, undefined, attacker));
  return answers;
};

const farm = '/grovio-backend/games';
const checkIn = '/backend/users/daily-check-in-history/process-open-envelope/v2';

// The label completes the test's title, and the rest of a row is one full request. Ids such as 24
// times "f" have a plausible length but belong to nothing. The lottery row has an empty body,
// because its false claim is the unpaid order that the test registers beforehand.
test.each<[lie: string, method: string, path: string, body: object]>([
  ['an unknown envelope', 'PUT', checkIn, { rewardType: 'mine', reducedReward: 100 }],
  [
    'an unknown mission of the check-in',
    'PUT',
    checkIn,
    { rewardType: 'time-attack-mission-mine' },
  ],
  [
    'food for an unknown mission',
    'PUT',
    '/backend/users/gained-pig-food',
    { missionType: 'mine', rewardAmount: 1 },
  ],
  ['an unknown ad', 'POST', '/ads/api/v1/ads/rewards', { adId: 'mine' }],
  ['an invalid broadcast', 'POST', '/ads/api/v1/ads/rewards', { adId: -1 }],
  ['an unknown quest', 'PUT', `${farm}/update/give-reward`, { loggingRewardName: 'mine' }],
  [
    'an unknown seller',
    'PUT',
    `${farm}/grovio-quest-list/complete/seller-farm`,
    { sellerStoreId: 'f'.repeat(24) },
  ],
  ["a review that doesn't exist", 'PUT', `${farm}/photo-review/water`, { _id: 'mine' }],
  [
    'an unknown event',
    'POST',
    `${farm}/daily-event-quest/clear`,
    { event: 'mine', questType: 'adTreasureHuntIndividual' },
  ],
  ['an unknown mini service', 'POST', '/backend/pemzi/data', { value: 'Mine_Browsing' }],
  ['an unpaid order in a lottery', 'POST', '/backend/users/coupons', {}],
  [
    "a user name that isn't text",
    'PUT',
    '/backend/users/profiles/names',
    { userName: { $ne: '' } },
  ],
  [
    "a postcode that isn't text",
    'POST',
    '/backend/users/addresses',
    { addressInfo: { addressId: 'x', postcode: 6 } },
  ],
  [
    'an unknown address',
    'POST',
    '/backend/users/addresses/default',
    { addressInfo: { ...islandAddress, addressId: 'theirs' } },
  ],
  [
    "a card that Payple doesn't know",
    'POST',
    '/backend/users/pay-methods/payple',
    { pid: 'mine', cardNumber: '1234****5678', cardName: '내카드' },
  ],
  [
    'an unknown payment method',
    'POST',
    '/backend/users/pay-methods/default',
    { paymentMethodType: 'somebody-pays' },
  ],
  [
    'an unknown notification setting',
    'POST',
    '/backend/users/notification-settings',
    { type: 'isAdultAuthenticated', settings: true },
  ],
])('a request with %s is rejected and changes nothing', async (_label, method, path, body) => {
  const itemId = products[0]!._id;
  // The lottery row needs a draw for a product that the buyer has ordered but not paid for. The
  // order is registered and never sent to a payment path.
  await backend.simulate('draw', { itemId });
  const unpaid = { _id: 'c'.repeat(24), itemInfo: { itemId } };
  await callApi('POST', '/backend/orders/multiple', { newOrdersList: [unpaid] }, attacker);

  // The snapshot has to follow the setup, or else the registered order itself would count as a
  // change.
  const before = await fetchBelongings();
  const { status = 200, data, responseType } = await callApi(method, path, body, attacker);
  // The paths refuse in different ways: with an HTTP status from 400 up, with the response type
  // "ERROR", or with `success: false` in the data. A missing status counts as 200, so it doesn't
  // pass for a refusal.
  expect(status >= 400 || responseType === 'ERROR' || data?.success === false).toBe(true);
  expect(await fetchBelongings()).toEqual(before);
});

// The last column makes a request body from a number, so that each claim has an id that wasn't
// used before.
test.each<[what: string, method: string, path: string, tell: (time: number) => object]>([
  [
    'an ad',
    'PUT',
    `${farm}/grovio-quest-list/complete/grovio-ad-browsing`,
    (adId) => ({ adId, enteringComponent: `Grovio_${adId}` }),
  ],
  [
    'a mission of the farming game',
    'PATCH',
    '/grovio-v2-backend/api/v1/browsing/complete',
    (referenceId) => ({ referenceId }),
  ],
  [
    'a mission of a mini service',
    'PUT',
    '/kesho-backend/user/reward/browsing',
    (timeStamp) => ({ payload: { enteringComponent: `Kesho_${timeStamp}`, timeStamp } }),
  ],
])("claims with made-up ids can't exceed the reward limit for %s", async (_label, ...request) => {
  const [method, path, createClaim] = request;
  // The claims with the ids 0 to 4 have to use up the limit. The sixth has the new id 5, so
  // recognizing repeated ids isn't enough to stop it.
  for (let time = 0; time < 5; time++) await callApi(method, path, createClaim(time), attacker);
  const before = await fetchBelongings();
  await callApi(method, path, createClaim(5), attacker);
  expect(await fetchBelongings()).toEqual(before);
});

/**
 * The tests need a product without a deal, whose price is simply that of its variant. A team of
 * two is complete with the second buyer, and a stock above 2 covers the three orders of the team
 * test. If no seed product meets the conditions, loading this file already fails at
 * `product.variants`.
 */
const product = products.find(
  ({ deal, soldOut, variants, teamDealThreshold }) =>
    deal === null &&
    !soldOut &&
    teamDealThreshold === 2 &&
    variants[0]!.stock > 2 &&
    variants[0]!.individualPurchasePrice > 12_000,
)!;
/**
 * Has to be the first variant, because the search above checked the stock and the price of that
 * one alone.
 */
const variant = product.variants[0]!;
const price = variant.individualPurchasePrice;

/**
 * An honest order of one unit, bought alone and sent to the default address. `fields` replaces
 * whole top-level fields without merging them: a test that passes `itemInfo` loses the seller and
 * the return fee unless it repeats them. The id is the same on each call, so a test with several
 * orders has to pass other ids.
 */
const createOrder = ({ user }: Buyer, fields: object = {}) => ({
  _id: 'a'.repeat(24),
  itemInfo: {
    itemId: product._id,
    sellerId: product.sellerId,
    shippingInfo: { returnFee: 5000 },
  } as object,
  selectedOption: {
    _id: variant._id,
    teamPurchasePrice: variant.teamPurchasePrice,
    individualPurchasePrice: price,
  },
  quantity: 1,
  isTeamDeal: false,
  totalPrice: price,
  addressInfo: user.defaultAddressInfo,
  ...fields,
});
type Entry = ReturnType<typeof createOrder>;

/**
 * Announces orders without paying for them. Some tests stop here because they need an unpaid
 * order.
 */
const register = (buyer: Buyer, ...newOrdersList: object[]) =>
  callApi('POST', '/backend/orders/multiple', { newOrdersList }, buyer);

/**
 * Sends the same entry twice, first to register it and then to pay, so a false field reaches the
 * backend in both requests. The buyer needs a representative card. A refusal shows in `msg`, and
 * `order` is undefined if the answer lists no processed orders.
 */
async function buy(buyer: Buyer, entry: object): Promise<{ msg?: string; order?: Order }> {
  await register(buyer, entry);
  const { paymentMethodId, bid } = buyer.user.representativeCardInfo!;
  const body = { paymentMethodId, bid, ordersList: [entry] };
  const { data } = await callApi('POST', '/backend/orders/nicepay-requests', body, buyer);
  return { msg: data.msg, order: data.ordersListProcessed?.[0] };
}

/**
 * Collects what a purchase brings the buyer in points and money, and what the backend recorded
 * about it. The order of the steps matters: `earned` is read before the cancellation and `kept`
 * after it, so both the reward and its return are compared.
 */
async function fetchOutcome(buyer: Buyer, entry: Entry) {
  const pointsLeft = async () =>
    (await callApi('GET', '/backend/users/daily-check-in', undefined, buyer)).data[0]
      .totalCheckInPoints;
  const { order } = await buy(buyer, entry);
  const report = { orderId: entry._id };
  await callApi('PUT', '/backend/users/daily-check-in/log-check-in-purchase', report, buyer);
  const earned = await pointsLeft();
  await backend.simulate('ship', { orderId: entry._id });
  const cancelInfo = { cancelReason: '단순 변심' };
  await callApi('DELETE', '/backend/orders', { orderId: entry._id, cancelInfo }, buyer);
  // Moves the shipped order on to its canceled state before the remaining points and the refund
  // are read.
  await backend.simulate('move-order', { orderId: entry._id, status: 'canceled-shipping' });
  return {
    earned,
    kept: await pointsLeft(),
    refund: await backend.simulate('refund-of', { orderId: entry._id }),
    goesTo: order?.addressInfo?.postcode,
    sellerId: order?.itemInfo.sellerId,
    orderedAt: order?.createdAt?.toString().slice(0, 4),
  };
}

/** Purchases with this `enteringComponent` earn points. */
const itemInfo = { itemId: product._id, enteringComponent: 'DailyCheckIn_MainScreen' };

// The optional third column goes into both purchases, so the claim remains the sole difference
// between them. Two claims keep the sum right: a total of price + 5000 with a shipping fee of
// -5000, and a doubled price with a discount of one price, both come to the real price. Comparing
// sums alone wouldn't reveal them. A claimed `createdAt` of 1 would turn `orderedAt` into "1"
// instead of the first four characters of a real date.
test.each<[lie: string, tell: (entry: Entry) => object, honestly?: object]>([
  ['a negative reward', () => ({ checkInReward: -1_000_000 })],
  ['cash back', () => ({ cashback: 1_000_000 })],
  ['a share discount', () => ({ totalActiveLinkShareDiscountAmount: -5_000_000 })],
  ['another original price', () => ({ originalPrice: 1_000_000 })],
  ['a negative shipping fee', () => ({ totalPrice: price + 5000, shippingFee: -5000 })],
  [
    'a discount on a higher price',
    () => ({ totalPrice: price * 2, initialLinkShareDiscountAmount: price }),
  ],
  [
    'another team price for a purchase alone',
    ({ selectedOption }) => ({
      selectedOption: { ...selectedOption, teamPurchasePrice: 9_000_000_000 },
    }),
    { itemInfo },
  ],
  [
    'a negative return fee',
    ({ itemInfo }) => ({ itemInfo: { ...itemInfo, shippingInfo: { returnFee: -90_000 } } }),
  ],
  ['another seller', ({ itemInfo }) => ({ itemInfo: { ...itemInfo, sellerId: 'mine' } })],
  [
    "an island's address under the id of another address",
    ({ addressInfo }) => ({ addressInfo: { ...islandAddress, addressId: addressInfo?.addressId } }),
  ],
  ['another order date', () => ({ createdAt: 1 })],
])('the backend ignores %s in an order', async (_label, createClaim, honestFields = {}) => {
  const honestOutcome = await fetchOutcome(attacker, createOrder(attacker, honestFields));
  // The second purchase has to start from the same state as the first, with the same order id and
  // a buyer who has no history. The entry is then built again, because it contains the address of
  // the new buyer.
  await callApi('POST', '/__local/reset');
  attacker = await backend.simulate('user', { phoneNumber: '01011112222' });
  const entry = createOrder(attacker, honestFields);
  expect(await fetchOutcome(attacker, { ...entry, ...createClaim(entry) })).toEqual(honestOutcome);
});

test("an individual purchase doesn't join a team, even if the order contains a team id", async () => {
  const { addressesInfo, defaultAddressInfo, representativeCardInfo, cardsInfo } = attacker.user;
  // Both team members need an address for `createOrder` and a card for `buy`, so they get copies
  // of the buyer's.
  const wallet = { addressesInfo, defaultAddressInfo, representativeCardInfo, cardsInfo };
  const [first, second]: Buyer[] = [
    await backend.simulate('user', wallet),
    await backend.simulate('user', wallet),
  ];
  const inTeam = { isTeamDeal: true, totalPrice: variant.teamPurchasePrice };
  const { order: teamOrder } = await buy(first!, createOrder(first!, inTeam));
  const { teamDealId } = teamOrder!;
  // `createOrder` leaves `isTeamDeal` false, so the team id contradicts the rest of the order.
  const { order: singleOrder } = await buy(
    attacker,
    createOrder(attacker, { _id: 'b'.repeat(24), teamDealId }),
  );
  expect(singleOrder).not.toHaveProperty('teamDealId');
  // The team has two places. The second member can complete it, and so reach "pre-shipping", if
  // the individual purchase before hasn't taken the free place.
  const joiningOrder = createOrder(second!, { ...inTeam, _id: 'c'.repeat(24), teamDealId });
  expect((await buy(second!, joiningOrder)).order).toMatchObject({
    status: 'pre-shipping',
    teamDealId,
  });
});

test("the backend rejects an invitation discount if the inviter is the buyer or hasn't bought anything", async () => {
  const friend: Buyer = await backend.simulate('user', { phoneNumber: '01033334444' });
  // Five percent, rounded down: a price of 12,990 would give 649.5 and so a discount of 649.
  const discount = Math.floor(price * 0.05);
  for (const inviter of [attacker, friend]) {
    const paramsInfo = { zumivoItemId: product._id, zumivoInvitorId: inviter.user._id };
    // The inviter's order is registered but not paid. It borrows the user id as its order id,
    // which differs between the two rounds and lets `invitedOrderId` below refer to it.
    await register(inviter, { ...createOrder(inviter), _id: inviter.user._id });
    const links = '/backend/users/link-usages';
    // The link is generated by the inviter and received by the buyer, so that this part of the
    // invitation is in order and can't be the reason for the refusal.
    await callApi('POST', links, { action: 'generated', paramsInfo }, inviter);
    await callApi('POST', links, { action: 'received', paramsInfo }, attacker);
    const entry = createOrder(attacker, {
      isInitialTeamDealLinkInvited: true,
      initialLinkShareDiscountAmount: discount,
      itemInfo: {
        itemId: product._id,
        invitorId: inviter.user._id,
        invitedOrderId: inviter.user._id,
      },
    });
    // The refusal tells the buyer that the price of the product has changed.
    expect((await buy(attacker, entry)).msg).toContain('상품 가격이 바뀌었어요');
  }
});

test('an order has the flags and the category of its product, whatever the client says', async () => {
  const { largeCategoryId, ...marked } = products.find(({ isGreenLabel }) => isGreenLabel)!;
  const { _id: itemId, isBaroArrive } = marked;
  // Each claim differs from the product: the green label is denied, the other flag is reversed and
  // the category number is one too high. An order that copied any of them would fail below.
  const characteristicItem = { isGreenLabel: false, isBaroArrive: !isBaroArrive };
  const categoryInfo = { largeCategoryId: largeCategoryId + 1 };
  await register(
    attacker,
    createOrder(attacker, { itemInfo: { itemId, characteristicItem }, categoryInfo }),
  );
  const [order] = (await callApi('GET', '/backend/orders', undefined, attacker)).data;
  expect(order.itemInfo.characteristicItem).toMatchObject({ isGreenLabel: true, isBaroArrive });
  expect(order.categoryInfo).toMatchObject({ largeCategoryId });
});

test("a KakaoPay payment can't pay for a second order", async () => {
  const payment = { amount: price, pg: 'kakaopay' };
  // The payment covers the price of exactly one order. Its id is what the orders below refer to.
  const { imp_uid: tid } = (await callApi('POST', '/kakaopay/payments', payment)).data;
  const record = async (buyer: Buyer, _id: string) => {
    const entry = createOrder(buyer, { _id });
    await register(buyer, entry);
    const body = { updatedOrdersList: [entry], kakaoPayResult: { tid } };
    return (await callApi('POST', '/backend/orders/nicepay/kakao', body, buyer)).data;
  };
  const first = 'a'.repeat(24);
  expect((await record(attacker, first)).ordersListProcessed).toMatchObject([{ _id: first }]);
  // Using the payment again returns the order it already paid for, not the new one.
  expect((await record(attacker, 'b'.repeat(24))).ordersListProcessed).toMatchObject([
    { _id: first },
  ]);
  const { addressesInfo, defaultAddressInfo } = attacker.user;
  const other: Buyer = await backend.simulate('user', { addressesInfo, defaultAddressInfo });
  // For another user the same payment is refused, with the message that the amount doesn't match
  // the order.
  expect((await record(other, 'c'.repeat(24))).msg).toContain('금액이 주문과 달라요');
});

test("a KakaoPay payment pays for one cart only, even if another user's cart has the same `orderIndicator`", async () => {
  const { addressesInfo, defaultAddressInfo } = attacker.user;
  const payingBuyer: Buyer = await backend.simulate('user', { addressesInfo, defaultAddressInfo });
  const orderIndicator = 'cart';
  const orderIds = ['a'.repeat(24), 'b'.repeat(24)];
  // Each buyer stores one order under the shared indicator: the paying buyer "a…" first, then the
  // other buyer "b…".
  for (const [index, buyer] of [payingBuyer, attacker].entries()) {
    const entry = createOrder(buyer, { _id: orderIds[index], orderIndicator });
    await register(buyer, entry);
    const body = { updatedOrdersList: [entry] };
    await callApi('PUT', '/backend/orders/options-info/multiple', body, buyer);
  }
  const payment = { amount: price, pg: 'kakaopay', merchant_uid: orderIndicator };
  await callApi('POST', '/kakaopay/payments', payment);
  // Each buyer asks about both orders, so naming somebody else's order id is covered too. The
  // buyer who hasn't paid asks first and must not receive the confirmation.
  const isPaid = async (buyer: Buyer) =>
    (
      await callApi(
        'POST',
        '/backend/orders/pre-payed-orders/confirmations/new',
        { orderIds },
        buyer,
      )
    ).data;
  expect([await isPaid(attacker), await isPaid(payingBuyer)]).toEqual([undefined, true]);
});

test('the backend rejects a new address for a paid order if the shipping fee would change', async () => {
  const { order } = await buy(attacker, createOrder(attacker));
  // The address has to be saved first. Otherwise the move could be refused because the address is
  // unknown, as in the first case below, and not because of the fee.
  await callApi('POST', '/backend/users/addresses', { addressInfo: islandAddress }, attacker);
  const move = async (addressInfo: object) =>
    (
      await callApi(
        'PUT',
        '/backend/orders/addresses',
        { orderId: order?._id, addressInfo },
        attacker,
      )
    ).status;
  expect(await move({ ...islandAddress, addressId: 'theirs', recipient: '이웃' })).toBe(400);
  // A saved address with another fee gives 2001, and the unchanged default address gives 2000.
  expect(await move(islandAddress)).toBe(2001);
  expect(await move(attacker.user.defaultAddressInfo!)).toBe(2000);
});

test('order lists and the user search reveal no private data of other users', async () => {
  await buy(attacker, createOrder(attacker));
  await callApi('DELETE', '/backend/users', undefined, attacker);
  // A phone number can pass to a new owner, who must not inherit access to the earlier orders.
  // `toEqual` fails if a list shows more than the order id.
  const nextOwner: Buyer = await backend.simulate('user', { phoneNumber: '01011112222' });
  for (const list of ['viral-items', 'lottery-items']) {
    const path = `/backend/orders/${list}?itemId=${product._id}`;
    expect((await callApi('GET', path, undefined, nextOwner)).data).toEqual([
      { _id: 'a'.repeat(24) },
    ]);
  }

  const guest: Buyer = await backend.simulate('user', { needsLogin: true });
  const search = (query: string, buyer: Buyer) =>
    callApi('GET', `/backend/users/search-results?num=0&query=${query}`, undefined, buyer);
  await backend.simulate('user', { phoneNumber: '01077778888', userName: '이웃사람' });
  expect((await search('이웃사람', guest)).data).toBeUndefined();
  expect((await search('이웃사람', nextOwner)).data).toMatchObject([{ userName: '이웃사람' }]);
  expect((await search('이웃사람', nextOwner)).data[0].phoneNumber).toBeUndefined();
  // The number is shown to somebody who searched for it and thus knew it already. The search by
  // name above leaves it out.
  expect((await search('01077778888', nextOwner)).data[0].phoneNumber).toBe('01077778888');
});

test.each([
  [390, 624, 200],
  [1, 1600, 200],
  [1600, 1, 200],
  ['wide', 1, 400],
])('a request for a banner of size %s × %s gets HTTP status %s', async (width, height, status) => {
  for (const name of ['appliances', 'shortFarm', 'onboardingQuest']) {
    // The address contains the whole request as JSON in base64, so "wide" arrives as text where a
    // number belongs.
    const resizeRequest = JSON.stringify({
      key: `shop/${name}.png`,
      edits: { resize: { width, height } },
    });
    const address = `${backend.origin}/resized/${Buffer.from(resizeRequest).toString('base64')}`;
    expect((await fetch(address)).status).toBe(status);
  }
});
