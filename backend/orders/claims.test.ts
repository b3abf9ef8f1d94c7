import type { Order } from '../../src/net/records/Order';
import type { UserInfo } from '../../src/net/records/UserInfo';
import { calculateRefund } from '../../src/stores/order/calculateRefund';
import { checkInPointCostOf } from '../../src/stores/order/prices';
import { teamPriceOf } from '../catalog/variantGroups';
import { findMatchingDeal } from '../deals/deals';
import { repurchaseCouponFieldsOf } from '../payments/afterPayment';
import { products } from '../seeds/productList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();
let token = '';

const call = (method: string, path: string, body?: unknown) =>
  backend.call(method, path, body, token);

const pointDeal = { dealType: 'checkInDeal' };
const product = products.find(
  (each) =>
    findMatchingDeal(each, pointDeal) &&
    each.sellerId &&
    repurchaseCouponFieldsOf({ _id: each.sellerId }).didAgreeIssuingCoupon &&
    !each.soldOut &&
    each.variants[0]!.stock > 2 &&
    each.variants[0]!.teamPurchasePrice > 12_000,
)!;
const variant = product.variants[0]!;

const fetchOrder = async (orderId: string): Promise<Order> =>
  (await call('GET', '/backend/orders')).data.find(({ _id }: Order) => _id === orderId);
const fetchStock = async () => {
  const answer = await call('GET', `/backend/items/sold-out?itemId=${product._id}`);
  const prices = answer.data.optionsInfo.optionPrices.flat();
  return prices.find(({ _id }: { _id: string }) => _id === variant._id).stockNumber;
};
const fetchHoldings = async () => ({
  coupons: (await call('GET', '/backend/users/coupons')).data.length,
  points: (await call('GET', '/backend/users/daily-check-in')).data[0].totalCheckInPoints,
  stock: await fetchStock(),
});

/** Buys the product with a coupon. For a team purchase, the user also pays with check-in points. */
async function buyProduct(
  isTeamDeal: boolean,
  orderId = 'b'.repeat(24),
  thanksCoupon?: { _id: string; couponInfo: { value: number } },
) {
  const session: { token: string; user: UserInfo } = await backend.simulate('user', {
    phoneNumber: '01011112222',
  });
  token = session.token;
  await backend.simulate('points', { userId: session.user._id, points: 100_000 });
  const coupon = thanksCoupon ?? (await call('GET', '/backend/users/coupons/welcome')).data;
  const before = await fetchHoldings();

  const { _id, individualPurchasePrice } = variant;
  const teamPurchasePrice = teamPriceOf(variant, findMatchingDeal(product, pointDeal));
  const itemInfo = {
    itemId: product._id,
    isCheckInDealItem: true,
    characteristicItem: pointDeal,
    shippingInfo: { returnFee: 5000 },
  };
  const unpaidOrder: Order = {
    _id: orderId,
    status: 'pre-pay',
    itemInfo: itemInfo as Order['itemInfo'],
    selectedOption: {
      _id,
      individualPurchasePrice,
      teamPurchasePrice,
      priceDifference: variant.teamPurchasePrice - teamPurchasePrice,
    },
    quantity: 1,
    isTeamDeal,
    totalPrice:
      (isTeamDeal ? teamPurchasePrice : individualPurchasePrice) - coupon.couponInfo.value,
    selectedCouponInfo: coupon,
    addressInfo: session.user.defaultAddressInfo,
  };
  await call('POST', '/backend/orders/multiple', { newOrdersList: [unpaidOrder] });
  const { paymentMethodId, bid } = session.user.representativeCardInfo!;
  const body = { paymentMethodId, bid, ordersList: [unpaidOrder] };
  await call('POST', '/backend/orders/nicepay-requests', body);
  const points = isTeamDeal ? checkInPointCostOf(unpaidOrder) : 0;
  const report = { orderId, usedPoint: points };
  const path = '/backend/users/daily-check-in-history/log-check-in-deal-purchase';
  await call('PUT', path, report);
  await call('DELETE', '/backend/users/coupons', { couponId: coupon._id });
  expect(await fetchHoldings()).toEqual({
    coupons: before.coupons - 1,
    points: before.points - points,
    stock: before.stock - 1,
  });
  return { before, orderId };
}

type Claim = { cancelReason?: string; refundReason?: string; refundAmount?: number };
const createCancellation = (cancelReason: string): Claim => ({
  cancelReason,
  ...{ cancelRequestedAt: '2026-01-01' },
});
const createReturn = (refundReason: string): Claim => ({
  refundReason,
  ...{ refundRequestedAt: '2026-01-01' },
});

const simulationsUntilPacked = ['join-team', 'dispatch-order'];
const simulationsUntilShipped = ['join-team', 'ship'];
const simulationsUntilDelivered = [...simulationsUntilShipped, 'deliver'];

const cases: [
  when: string,
  simulationsBefore: string[],
  simulationsMeanwhile: string[],
  claim: Claim,
  expectedStatus: string,
  statusAfterConsent: string,
  returnFee: number,
][] = [
  [
    'while the team gathers',
    [],
    [],
    createCancellation('Changed my mind'),
    'canceled-team-gathering',
    '',
    0,
  ],
  [
    'while the team becomes full',
    [],
    ['join-team'],
    createCancellation('Changed my mind'),
    'canceled-pre-shipping',
    '',
    0,
  ],
  [
    'while the seller starts to process the order',
    ['join-team'],
    ['dispatch-order'],
    createCancellation('Changed my mind'),
    'canceling-pre-shipping',
    'canceled-pre-shipping',
    0,
  ],
  [
    'while the order is shipped',
    ['join-team'],
    ['ship'],
    createCancellation('Changed my mind'),
    'canceling-shipping',
    'canceled-shipping',
    5000,
  ],
  [
    'by the form, while the order is shipped',
    simulationsUntilPacked,
    ['ship'],
    createCancellation('단순 변심'),
    'canceling-shipping',
    'canceled-shipping',
    5000,
  ],
  [
    'for a fault of the seller, while the order is shipped',
    simulationsUntilPacked,
    ['ship'],
    createCancellation('배송 문제'),
    'canceling-shipping',
    'canceled-shipping',
    0,
  ],
  [
    'during shipping',
    simulationsUntilShipped,
    [],
    createCancellation('단순 변심'),
    'canceling-shipping',
    'canceled-shipping',
    5000,
  ],
  [
    'after delivery',
    simulationsUntilDelivered,
    [],
    createReturn('단순 변심'),
    'refunding',
    'refunded',
    5000,
  ],
  [
    'for a broken product, after delivery',
    simulationsUntilDelivered,
    [],
    createReturn('상품 문제'),
    'refunding',
    'refunded',
    0,
  ],
];

test.each(cases)('refunds the displayed amount exactly once (claim %s)', async (...row) => {
  const [, simulationsBefore, simulationsMeanwhile, claimInfo, expectedStatus, finalStatus, fee] =
    row;
  const { before, orderId } = await buyProduct(true);
  const { teamDealId } = await fetchOrder(orderId);
  const simulateAll = async (names: string[]) => {
    for (const each of names) await backend.simulate(each, { orderId, teamDealId });
  };
  const fetchRefund = async () =>
    calculateRefund(await fetchOrder(orderId), claimInfo.cancelReason ?? claimInfo.refundReason);
  const claim = ({ refund }: { refund: number }) =>
    call('DELETE', '/backend/orders', {
      orderId,
      cancelInfo: { ...claimInfo, refundAmount: refund },
    });

  await simulateAll(simulationsBefore);
  const firstRefund = await fetchRefund();
  await simulateAll(simulationsMeanwhile);
  const currentRefund = await fetchRefund();
  expect(currentRefund).toMatchObject({ fee });
  if (firstRefund.refund !== currentRefund.refund) {
    const order = await fetchOrder(orderId);
    expect(await claim(firstRefund)).toMatchObject({
      status: 2002,
      data: { order: { _id: orderId } },
    });
    expect(await fetchOrder(orderId)).toEqual(order);
  }

  expect(await claim(currentRefund)).toMatchObject({
    status: 2000,
    data: { changedStatus: expectedStatus },
  });
  expect((await claim(currentRefund)).status).not.toBe(2000);
  if (finalStatus) {
    expect(await backend.simulate('refund-of', { orderId })).toBeUndefined();
    await backend.simulate('move-order', { orderId, status: finalStatus });
  }
  expect((await claim(currentRefund)).status).not.toBe(2000);
  expect(await backend.simulate('refund-of', { orderId })).toBe(currentRefund.refund);
  expect(await fetchHoldings()).toEqual(before);
});

test('canceling an individual purchase refunds no points, because only team purchases cost points', async () => {
  const { before, orderId } = await buyProduct(false);
  await backend.simulate('move-order', { orderId, status: 'canceled-pre-shipping' });
  expect(await fetchHoldings()).toEqual(before);
});

test('cancels a paid order even if the app takes it for unpaid', async () => {
  const { orderId } = await buyProduct(false);
  const cancelInfo = { canceledAt: new Date(), refundAmount: 0 };
  const answer = await call('DELETE', '/backend/orders', { orderId, cancelInfo });
  expect(answer).toMatchObject({ data: { changedStatus: 'canceled-pre-shipping' } });
});

test('a cancellation can be withdrawn during shipping', async () => {
  const { orderId } = await buyProduct(false);
  await backend.simulate('ship', { orderId });
  const cancel = () =>
    call('DELETE', '/backend/orders', { orderId, cancelInfo: createCancellation('단순 변심') });
  await cancel();
  const withdrawClaim = () => call('DELETE', '/backend/orders/canceling-orders', { orderId });
  expect(await withdrawClaim()).toEqual({ status: 200, data: 'shipping' });
  expect((await withdrawClaim()).status).toBe(400);

  await backend.simulate('deliver', { orderId });
  expect(await cancel()).toMatchObject({ status: 2001, data: { checkedStatus: 'arrived' } });
});

test("an order can't be canceled while the repurchase coupon from that order is in use", async () => {
  const { orderId } = await buyProduct(false);
  const path = '/backend/users/coupons/repurchase-coupon-by-seller';
  const { data: thanksCoupon } = await call('POST', path, { orderId });
  const secondOrder = await buyProduct(false, 'c'.repeat(24), thanksCoupon);
  const fetchThanksCoupon = async () =>
    (await call('GET', `/backend/orders/coupon-info-by-id?orderId=${orderId}`)).data;
  const cancel = async (id?: string) =>
    (await call('DELETE', '/backend/orders', { orderId: id, cancelInfo: createCancellation('') }))
      .status;

  expect(await fetchThanksCoupon()).toMatchObject({
    _id: thanksCoupon._id,
    itemStatus: 'pre-shipping',
  });
  expect(await cancel(orderId)).toBe(400);
  expect(await cancel(secondOrder.orderId)).toBe(2000);
  expect(await fetchThanksCoupon()).not.toHaveProperty('itemStatus');
  expect(await cancel(orderId)).toBe(2000);
  const isUsable = async () =>
    (await call('GET', '/backend/users/coupons')).data.some(
      ({ _id }: { _id: string }) => _id === thanksCoupon._id,
    );
  expect(await isUsable()).toBe(true);
  await call('DELETE', '/backend/users/withdraw-coupons', { couponId: thanksCoupon._id });
  expect(await isUsable()).toBe(false);
});
