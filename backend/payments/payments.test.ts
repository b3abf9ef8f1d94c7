/*
 * Tests payments through the backend's HTTP interface, from the order to its effects on stock,
 * teams, coupons and rewards. A test usually signs in a buyer, registers an order and pays it with
 * the buyer's card, then checks the answer and what the backend reports afterwards. Refusals
 * arrive as a message in the data, so those tests look for a part of that text. Expected prices
 * and stock come from the seeded products, which keeps the tests independent of exact seed values.
 */
import type { Order } from '../../src/net/records/Order';
import type { UserInfo } from '../../src/net/records/UserInfo';
import { calculateRefund } from '../../src/stores/order/calculateRefund';
import type { Coupon } from '../database/CouponRepository';
import { fixtureProducts, products } from '../seeds/productList';
import { testBackend } from '../startTestBackend';
import { repurchaseCouponFieldsOf } from './afterPayment';

const backend = testBackend();

/**
 * Looks up backend.call at each request instead of once when the module loads.
 */
const call = (...request: Parameters<typeof backend.call>) => backend.call(...request);

/**
 * The tests rely on these conditions: no deal that changes the price, and a team that is complete
 * with two members.
 */
const product = products.find(
  ({ deal, soldOut, variants, teamDealThreshold, itemIndex }) =>
    deal === null && !soldOut && variants.length > 1 && teamDealThreshold === 2 && itemIndex > 0,
)!;
const variant = product.variants.find(({ stock }) => stock > 2)!;

/**
 * The user is a snapshot from the sign-in. Later requests don't update it, so tests must change it
 * themselves if they need another card.
 */
interface Buyer {
  token: string;
  user: UserInfo;
}
const signInAs = (phoneNumber: string): Promise<Buyer> => backend.simulate('user', { phoneNumber });

/**
 * Builds a valid order of one piece at the individual price. The given fields are spread last and
 * aren't adjusted to each other, so a test that changes the quantity must also set the total. The
 * id is cut or filled up with zeros to 24 hexadecimal characters.
 */
const createOrder = ({ user }: Buyer, fields: Partial<Order> = {}): Order => ({
  _id: Math.random().toString(16).slice(2).padEnd(24, '0').slice(0, 24),
  status: 'pre-pay',
  createdAt: new Date().toISOString(),
  itemInfo: { itemId: product._id } as Order['itemInfo'],
  selectedOption: {
    _id: variant._id,
    teamPurchasePrice: variant.teamPurchasePrice,
    individualPurchasePrice: variant.individualPurchasePrice,
  },
  quantity: 1,
  isTeamDeal: false,
  totalPrice: variant.individualPurchasePrice,
  addressInfo: user.defaultAddressInfo,
  ...fields,
});
/**
 * The flag and the price belong together, because a team order at the individual price wouldn't
 * match.
 */
const teamOrderFields = { isTeamDeal: true, totalPrice: variant.teamPurchasePrice };

/**
 * Registers the order before paying it. The answer to the registration is ignored, so a refusal
 * shows up in the result of the payment.
 */
async function buy(buyer: Buyer, entry: Order) {
  await call('POST', '/backend/orders/multiple', { newOrdersList: [entry] }, buyer.token);
  return pay(buyer, entry);
}
/**
 * Pays the orders in one request with the buyer's representative card, whose company decides the
 * path. The data has ordersListProcessed after a success and msg after most refusals.
 */
async function pay(buyer: Buyer, ...ordersList: Order[]) {
  const { paymentMethodId, bid, pgCompany } = buyer.user.representativeCardInfo!;
  const path = pgCompany === 'toss-pay' ? 'tosspay-requests' : 'nicepay-requests';
  const body = { paymentMethodId, bid, ordersList };
  return (await call('POST', `/backend/orders/${path}`, body, buyer.token)).data;
}
const fetchOrders = async ({ token }: Buyer): Promise<Order[]> =>
  (await call('GET', '/backend/orders', undefined, token)).data;

test('paying twice for an order reduces the stock only once', async () => {
  const buyer = await signInAs('01011112222');
  const entry = createOrder(buyer);
  const { ordersListProcessed } = await buy(buyer, entry);
  expect(ordersListProcessed).toMatchObject([{ _id: entry._id, status: 'pre-shipping' }]);

  // The same order is sent again without registering it, as after a double tap.
  expect(await pay(buyer, entry)).toEqual({ msg: '이미 결제되었거나 취소된 주문이에요.' });
  const soldOut = await call('GET', `/backend/items/sold-out?itemId=${product._id}`);
  // A second charge would have left two pieces fewer instead of one.
  expect(soldOut.data.optionsInfo.optionPrices.flat()).toContainEqual(
    expect.objectContaining({ _id: variant._id, stockNumber: variant.stock - 1 }),
  );
});

// Each row has a name, the changes that spoil an otherwise valid order, and a part of the expected
// message.
test.each<[string, (buyer: Buyer) => Partial<Order>, string]>([
  ['a manipulated total price', () => ({ totalPrice: 100 }), '상품 가격이 바뀌었어요'],
  [
    'a manipulated option price',
    () => ({
      ...teamOrderFields,
      totalPrice: 100,
      selectedOption: { _id: variant._id, teamPurchasePrice: 100 },
    }),
    '상품 가격이 바뀌었어요',
  ],
  ['a quantity above the stock', () => ({ quantity: 100_000 }), '품절'],
  ['an unknown coupon', () => ({ selectedCouponInfo: { _id: 'x' } as never }), '쿠폰'],
  ['a missing address', () => ({ addressInfo: {} }), '배송지'],
  [
    'a product with an age limit without identity verification',
    () => ({
      itemInfo: { itemId: fixtureProducts.ageLimited._id } as Order['itemInfo'],
      selectedOption: fixtureProducts.ageLimited.variants[0] as Order['selectedOption'],
    }),
    '본인인증',
  ],
  [
    'an event deal for a product without cash back',
    () => ({
      ...teamOrderFields,
      itemInfo: {
        itemId: product._id,
        isEventDeal: true,
        isCashbackItem: true,
      } as Order['itemInfo'],
    }),
    '상품 가격이 바뀌었어요',
  ],
  [
    'more cash back than the product has now',
    () => ({
      ...teamOrderFields,
      itemInfo: { itemId: product._id, isCashbackItem: true } as Order['itemInfo'],
      selectedOption: {
        _id: variant._id,
        teamPurchasePrice: variant.teamPurchasePrice,
        platformSupportPrice: -1000,
      },
    }),
    '상품 가격이 바뀌었어요',
  ],
  ['an unknown team', () => ({ ...teamOrderFields, teamDealId: 'x' }), '참여할 수 없는'],
])('the backend rejects %s', async (_label, changes, reason) => {
  const buyer = await signInAs('01011112222');
  const { msg } = await buy(buyer, createOrder(buyer, changes(buyer)));
  expect(msg).toContain(reason);
  // The order must still be there and unpaid, so a refusal neither deletes it nor changes its
  // status.
  expect(await fetchOrders(buyer)).toMatchObject([{ status: 'pre-pay' }]);
});

// The changes are functions, because they need the id of an order and of a team that exist only
// while the test runs.
test.each<[string, (first: Order, team: string) => [Partial<Order>, Partial<Order>], string]>([
  ['with the same id', ({ _id }) => [{ _id }, { _id }], '같은 주문'],
  [
    'that together exceed the stock',
    () => {
      // Each order fits the stock alone, but not both together. A stock of 5 gives 3 + 3 = 6, and
      // a stock of 6 gives 4 + 4 = 8.
      const half = Math.ceil((variant.stock + 1) / 2);
      const price = { quantity: half, totalPrice: half * variant.individualPurchasePrice };
      return [price, price];
    },
    '재고',
  ],
  [
    'that join the same team',
    (_firstOrder, teamDealId) => [
      { ...teamOrderFields, teamDealId },
      { ...teamOrderFields, teamDealId },
    ],
    '이미 참여한',
  ],
])('the backend rejects a payment for two orders %s', async (_label, changes, reason) => {
  const [friend, buyer] = [await signInAs('01033334444'), await signInAs('01011112222')];
  // The friend opens the team that one of the rows joins. This user's address has a surcharge, so
  // the order includes the fee of 3000.
  const teamOrder = await buy(
    friend,
    createOrder(friend, { ...teamOrderFields, shippingFee: 3000 }),
  );
  const { teamDealId } = teamOrder.ordersListProcessed[0];
  // The friend's purchase has taken a piece, so the stock is set back to the number from which the
  // rows compute their quantities.
  await backend.simulate('stock', {
    itemId: product._id,
    variantId: variant._id,
    left: variant.stock,
  });
  // Lends its id to the row that needs two equal ids. The other rows keep the new ids that
  // createOrder makes below.
  const first = createOrder(buyer);
  const unpaidOrders = changes(first, teamDealId).map((each) => ({
    ...createOrder(buyer),
    ...each,
  }));
  await call('POST', '/backend/orders/multiple', { newOrdersList: unpaidOrders }, buyer.token);
  expect((await pay(buyer, ...unpaidOrders)).msg).toContain(reason);
  // A payment for several orders succeeds or fails as a whole, so neither order may be paid.
  expect((await fetchOrders(buyer)).every(({ status }) => status === 'pre-pay')).toBe(true);
});

test('the second user completes the team, so both orders can be shipped', async () => {
  const [first, second] = [await signInAs('01011112222'), await signInAs('01033334444')];
  const teamOrder = (await buy(first, createOrder(first, teamOrderFields))).ordersListProcessed[0];
  // One member of two has paid, so the order waits for the team instead of going to shipping.
  expect(teamOrder).toMatchObject({
    status: 'team-gathering',
    teamDealInfo: { creatorId: first.user._id, membersNum: 1 },
  });

  // The backend gives this link to all members of the team, so it must refuse links to other websites.
  const links = '/backend/orders/team-deals/master-links';
  const { teamDealId } = teamOrder;
  const ownLink = `${backend.origin}/links/abc`;
  // Besides another website, these are the valid link followed by a separator and another host,
  // which a check of the beginning alone would accept.
  const invalidLinks = [
    'https://evil.example/',
    ...[' ', ',', '<', '//'].map((separator) => `${ownLink}${separator}evil.example`),
  ];
  // The array around the valid link covers a value that isn't text. The answers are ignored, since
  // the link that is read back decides the test.
  for (const masterShareLink of [...invalidLinks, [ownLink], ownLink])
    await call('POST', links, { teamDealId, masterShareLink }, first.token);
  expect((await call('GET', `${links}?teamDealId=${teamDealId}`)).data).toBe(ownLink);

  const joinFields = { ...teamOrderFields, teamDealId: teamOrder.teamDealId };
  // The second user lives on an island and pays a surcharge.
  expect((await buy(second, createOrder(second, joinFields))).msg).toContain(
    '상품 가격이 바뀌었어요',
  );
  // The same order passes once it includes the surcharge, which shows that the fee was the reason
  // for the refusal.
  const { ordersListProcessed } = await buy(
    second,
    createOrder(second, { ...joinFields, shippingFee: 3000 }),
  );
  expect(ordersListProcessed).toMatchObject([
    { status: 'pre-shipping', teamDealInfo: { membersNum: 2 } },
  ]);
  // The first user's order moves on without a request from that user, because the second payment
  // completes the team.
  expect(await fetchOrders(first)).toMatchObject([{ status: 'pre-shipping' }]);

  // The team already has its two members, so a further order for it must be refused.
  const lateFields = { ...joinFields, teamDealId: teamOrder.teamDealId };
  expect((await buy(first, createOrder(first, lateFields))).msg).toContain('모두 모였어요');
});

test('the team of a brand-week order is complete at once', async () => {
  const buyer = await signInAs('01011112222');
  // The isCartOrder mark is what makes the backend treat the team as full, so no second buyer is
  // needed.
  const itemInfo = { itemId: product._id, characteristicItem: { isCartOrder: true } };
  const entry = createOrder(buyer, { ...teamOrderFields, itemInfo: itemInfo as never });
  expect((await buy(buyer, entry)).ordersListProcessed).toMatchObject([
    { status: 'pre-shipping', isTeamDeal: true, teamDealInfo: { membersNum: 2 } },
  ]);
});

test("a canceled order doesn't refund points that were never charged", async () => {
  const buyer = await signInAs('01011112222');
  // The request claims that points were used, though the total price isn't reduced by them. The
  // cast gets the extra field past the type check.
  const entry = createOrder(buyer, { usedPoints: 5000 } as object);
  expect((await buy(buyer, entry)).ordersListProcessed).toHaveLength(1);
  const points = () => call('GET', '/backend/users/daily-check-in', undefined, buyer.token);
  // Read after the payment, so the comparison covers just the effect of the cancellation.
  const before = await points();
  await backend.simulate('move-order', { orderId: entry._id, status: 'canceled-pre-shipping' });
  expect(await points()).toEqual(before);
});

test('a coupon can be used for only one order', async () => {
  const [buyer, otherBuyer] = [await signInAs('01011112222'), await signInAs('01033334444')];
  const { data: coupon } = await call(
    'GET',
    '/backend/users/coupons/welcome',
    undefined,
    buyer.token,
  );
  // Buys enough pieces to reach 10,000 won before the discount. At 4,000 won each, that is 3
  // pieces for 12,000, or 10,000 after the coupon's 2,000.
  const quantity = Math.ceil(10_000 / variant.individualPurchasePrice);
  const entry = createOrder(buyer, {
    quantity,
    totalPrice: variant.individualPurchasePrice * quantity - 2000,
    selectedCouponInfo: coupon,
  });
  // Differs from the first order in its id alone, so both orders name the same coupon.
  const secondOrder = { ...entry, _id: 'b'.repeat(24) };
  await call(
    'POST',
    '/backend/orders/multiple',
    { newOrdersList: [entry, secondOrder] },
    buyer.token,
  );
  expect((await pay(buyer, entry, secondOrder)).msg).toContain('쿠폰 한 장');
  // The other buyer uses an address of their own, so the address can't be the reason for the
  // refusal. Someone else's order gets the same answer as one that is already paid.
  expect(
    (await pay(otherBuyer, { ...entry, addressInfo: otherBuyer.user.defaultAddressInfo })).msg,
  ).toContain('이미 결제되었거나');
  // The refused attempts must not have used up the coupon, or this payment would fail.
  expect((await pay(buyer, entry)).ordersListProcessed).toHaveLength(1);
  const thirdOrder = { ...entry, _id: 'a'.repeat(24) };
  // The coupon is spent now, so a new order can't use it either.
  expect((await buy(buyer, thirdOrder)).msg).toContain('쿠폰');
});

test("a seller's repurchase coupon only applies to products of that seller", async () => {
  const buyer = await signInAs('01011112222');
  // A price above 10,000 won stays well over the coupon's minimum of 5,000. Products with an age
  // limit are left out, because buying them needs identity verification.
  const expensiveProducts = products.filter(
    ({ ageLimited, deal, soldOut, variants: [first] }) =>
      deal === null && !soldOut && !ageLimited && first!.individualPurchasePrice > 10_000,
  );
  // Uses the same rule as the coupon request, so the seller found here is one that grants the
  // coupon.
  const thankingProduct = expensiveProducts.find(
    ({ sellerId }) => sellerId && repurchaseCouponFieldsOf({ _id: sellerId }).didAgreeIssuingCoupon,
  )!;
  const otherProduct = expensiveProducts.find(
    ({ sellerId }) => sellerId !== thankingProduct.sellerId,
  )!;
  // Takes the coupon's value off the total, as the app would. A wrong total would be refused for
  // its price and hide the check of the seller.
  const buyProduct = (
    { _id: itemId, variants: [first] }: typeof thankingProduct,
    coupon?: Coupon,
  ) =>
    buy(
      buyer,
      createOrder(buyer, {
        itemInfo: { itemId } as Order['itemInfo'],
        selectedOption: first as Order['selectedOption'],
        totalPrice: first!.individualPurchasePrice - (coupon?.couponInfo.value ?? 0),
        selectedCouponInfo: coupon as never,
      }),
    );
  // The coupon request needs a paid order of the thanking seller, so this purchase comes first.
  const [{ _id: orderId }] = (await buyProduct(thankingProduct)).ordersListProcessed;
  const path = '/backend/users/coupons/repurchase-coupon-by-seller';
  const { data: thanks } = await call('POST', path, { orderId }, buyer.token);
  expect((await buyProduct(otherProduct, thanks)).msg).toBe(
    '이 상품에는 사용할 수 없는 쿠폰이에요.',
  );
  // Also shows that the refused attempt above left the coupon unused.
  expect((await buyProduct(thankingProduct, thanks)).ordersListProcessed).toHaveLength(1);
});

test('an order can be paid with KakaoPay after a declined card', async () => {
  const buyer = await signInAs('01011112222');
  const entry = createOrder(buyer);
  const form = { expYear: '35', expMonth: '05', idNumber: '870123', cardPassword: '12' };
  const { data: card } = await call(
    'POST',
    '/backend/users/pay-methods/nicepay',
    { ...form, cardNumber: '9490123412341146' },
    buyer.token,
  );
  // The registration answers with BID, but the payment sends bid, so the field is renamed here.
  // The snapshot from the sign-in doesn't know the new card.
  const userWithRefusedCard = { ...buyer.user, representativeCardInfo: { ...card, bid: card.BID } };
  // The card can be registered but not charged. The code in the answer equals the last four digits
  // of its number.
  expect(await buy({ ...buyer, user: userWithRefusedCard }, entry)).toEqual({
    data: { ResultCode: '1146' },
  });

  // Creates a KakaoPay charge without the payment page and returns its id. The channel makes the
  // charge eligible for the discount.
  const charge = async (amount: number) =>
    (await call('POST', '/kakaopay/payments', { amount, pg: 'kakaopay.promotion' })).data.imp_uid;
  const record = async (impUid: string) => {
    const body = { updatedOrdersList: [entry], kakaoPayResult: { impUid } };
    return (await call('POST', '/backend/orders/imp/kakao', body, buyer.token)).data;
  };
  // One won doesn't match the order, so the payment is refused and the message says that it is
  // canceled. The order stays payable.
  expect((await record(await charge(1))).msg).toMatch(/금액이 주문과 달라요.* 취소/);
  const payment = await charge(entry.totalPrice!);
  // Repeats the rule of 6% with a limit of 1,000 won: 10,000 won gives 600, and 20,000 gives
  // 1,000.
  const discount = Math.min(Math.ceil(entry.totalPrice! * 0.06), 1000);
  // The app may report the same payment twice. The second report must return the same order
  // instead of an error.
  for (let time = 0; time < 2; time++) {
    const [order] = (await record(payment)).ordersListProcessed;
    expect(order._id).toBe(entry._id);
    // The buyer paid the total less the discount, so the refund must not include the part that
    // KakaoPay covered.
    expect(calculateRefund(order).refund).toBe(entry.totalPrice! - discount);
  }
});

test("only products bought from the review event's list qualify for its coupon", async () => {
  const buyer = await signInAs('01011112222');
  const fetchItems = async () =>
    (await call('GET', '/backend/items/review-event-skus?couponValue=5000')).data;
  // Remembers the event's stock before the purchases, for the comparison at the end.
  const [{ _id: itemId, reviewEventStockNumber: left }] = await fetchItems();
  const { variants } = products.find(({ _id }) => _id === itemId)!;
  const { _id, individualPurchasePrice } = variants.find(({ stock }) => stock > 2)!;
  const buyFrom = async (enteringComponent: string) => {
    // The mark and the coupon value are claims by the app. The value of 1 is wrong on purpose, so
    // the test can see the backend replace it with 5000.
    const itemInfo = {
      itemId,
      enteringComponent,
      isReviewEventSKU: true,
      reviewEventCouponValue: 1,
    };
    const choice = {
      selectedOption: { _id },
      quantity: 2,
      totalPrice: 2 * individualPurchasePrice,
    };
    const entry = createOrder(buyer, { itemInfo: itemInfo as never, ...choice });
    return (await buy(buyer, entry)).ordersListProcessed[0].itemInfo;
  };
  expect(await buyFrom('ReviewEventItemListScreen')).toMatchObject({
    reviewEventCouponValue: 5000,
  });
  // The order claimed to qualify, but it came from another screen, so the backend must clear the
  // mark.
  expect((await buyFrom('SearchScreen')).isReviewEventSKU).toBe(false);
  // Only the purchase from the event's list reduces the event's stock.
  for (let time = 0; time < 2; time++)
    await call('POST', '/backend/orders/review-event/stock', { itemId }, buyer.token);
  // Two reports follow one qualifying purchase, so a result of two fewer would mean that a
  // repeated report counts.
  expect((await fetchItems())[0].reviewEventStockNumber).toBe(left - 1);
});

// Each row names the screen of the purchase, the path that shows the reward, and the expected
// state. A length of 1 means a list with a single reward.
test.each([
  ['Grovio_secretScratchRewardScreen', 'grovio-backend/games/local/state', { water: 30 }],
  ['MyOrder_GrovioPhotoReview', 'grovio-backend/games/local/state', { water: 1000 }],
  ['Grovio_sellerFarm', 'grovio-backend/games/local/state', { water: 500, fertilizer: 2 }],
  ['JolvyPurchaseScreen', 'services/rewards?of=Jolvy', { length: 1 }],
  [
    'CheckIn_Browsing_browsingMission',
    'backend/users/daily-check-in/check-in-pig-reward-history',
    { length: 1 },
  ],
])('a purchase from %s is rewarded once', async (label, path, expectedReward) => {
  const buyer = await signInAs('01011112222');
  const itemInfo = { itemId: product._id, enteringComponent: label } as Order['itemInfo'];
  const entry = createOrder(buyer, { itemInfo });
  await buy(buyer, entry);
  // The second payment and the report below are further occasions for a reward. The expected
  // amounts match only if the purchase is rewarded once in total.
  await pay(buyer, entry);
  const report = { orderId: entry._id };
  const logPath = '/backend/users/daily-check-in/log-check-in-purchase';
  await call('PUT', logPath, report, buyer.token);
  expect((await call('GET', `/${path}`, undefined, buyer.token)).data).toMatchObject(
    expectedReward,
  );
});

test('an address that is entered again replaces the stored address', async () => {
  const { token, user } = await signInAs('01011112222');
  // The id and the door password are new, but the place is the same, so the backend must recognize
  // the address by its contents.
  const addressInfo = { ...user.defaultAddressInfo, addressId: 'again', frontDoorPassword: '#1' };
  await call('POST', '/backend/users/addresses', { addressInfo }, token);
  const { data } = await call('GET', '/account/legacy/api/v1/users/me', undefined, token);
  // The full comparison shows that the old entry is gone and that the new id and password were
  // stored.
  expect(data.addressesInfo).toEqual([addressInfo]);
});
