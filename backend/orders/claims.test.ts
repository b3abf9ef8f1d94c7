import type { Order } from '../../src/net/records/Order';
import type { UserInfo } from '../../src/net/records/UserInfo';
import { refundOf } from '../../src/stores/order/refundOf';
import { repurchaseMarksOf } from '../payments/afterPayment';
import { products } from '../seeds/productList';
import { sellers } from '../seeds/sellerList';
import { testBackend } from '../startTestBackend';

const backend = testBackend();
let token = '';
beforeEach(() => call('POST', '/__local/reset'));

const call = (method: string, path: string, body?: unknown) =>
  backend.call(method, path, body, token);
const act = async (name: string, order: object) =>
  (await backend.local('act', { do: name, ...order })).data;

const product = products.find(
  ({ deal, soldOut, variants }) =>
    deal === null && !soldOut && variants[0]!.stock > 2 && variants[0]!.teamPurchasePrice > 12_000,
)!;
const variant = product.variants[0]!;
const thankfulSeller = sellers.find(
  (seller) => repurchaseMarksOf(seller).didAgreeIssuingCoupon,
)!._id;

const orderWith = async (orderId: string): Promise<Order> =>
  (await call('GET', '/backend/orders')).data.find(({ _id }: Order) => _id === orderId);
const coupons = async () => (await call('GET', '/backend/users/coupons')).data.length;
const stock = async () => {
  const answer = await call('GET', `/backend/items/sold-out?itemId=${product._id}`);
  const prices = answer.data.optionsInfo.optionPrices.flat();
  return prices.find(({ _id }: { _id: string }) => _id === variant._id).stockNumber;
};

/** Pays with a coupon, the one for new members if no other is given. */
async function buy(
  isTeamDeal: boolean,
  _id = 'b'.repeat(24),
  given?: { couponInfo: { value: number } },
): Promise<Order> {
  const buyer: { token: string; user: UserInfo } = await act('user', {
    phoneNumber: '01011112222',
  });
  token = buyer.token;
  const coupon = given ?? (await call('GET', '/backend/users/coupons/welcome')).data;
  const { teamPurchasePrice, individualPurchasePrice } = variant;
  const entry: Order = {
    _id,
    status: 'pre-pay',
    itemInfo: {
      itemId: product._id,
      sellerId: thankfulSeller,
      shippingInfo: { returnFee: 5000 },
    } as Order['itemInfo'],
    selectedOption: { _id: variant._id, teamPurchasePrice, individualPurchasePrice },
    quantity: 1,
    isTeamDeal,
    totalPrice:
      (isTeamDeal ? teamPurchasePrice : individualPurchasePrice) - coupon.couponInfo.value,
    selectedCouponInfo: coupon,
    addressInfo: buyer.user.defaultAddressInfo,
  };
  await call('POST', '/backend/orders/multiple', { newOrdersList: [entry] });
  const { paymentMethodId, bid } = buyer.user.representativeCardInfo!;
  const body = { paymentMethodId, bid, ordersList: [entry] };
  await call('POST', '/backend/orders/nicepay-requests', body);
  return orderWith(entry._id!);
}

const cancelled = (cancelReason: string) => ({ cancelReason, cancelRequestedAt: '2026-01-01' });
const returned = (refundReason: string) => ({ refundReason, refundRequestedAt: '2026-01-01' });

/** What has happened to the order, what the buyer says, what that makes of it, and how it ends with the seller's consent. */
const cases: [
  when: string,
  acts: string[],
  claim: { cancelReason?: string; refundReason?: string },
  then: string,
  end: string,
  fee: number,
][] = [
  ['while the team gathers', [], cancelled('Changed my mind'), 'canceled-team-gathering', '', 0],
  ['while it is prepared', [], cancelled('Changed my mind'), 'canceled-pre-shipping', '', 0],
  [
    'when the seller is packing it',
    ['dispatch-order'],
    cancelled('단순 변심'),
    'canceling-pre-shipping',
    'canceled-pre-shipping',
    0,
  ],
  ['on its way', ['ship'], cancelled('단순 변심'), 'canceling-shipping', 'canceled-shipping', 5000],
  [
    'on its way, for the seller',
    ['ship'],
    cancelled('배송 문제'),
    'canceling-shipping',
    'canceled-shipping',
    0,
  ],
  ['at home', ['ship', 'deliver'], returned('단순 변심'), 'refunding', 'refunded', 5000],
  ['at home and broken', ['ship', 'deliver'], returned('상품 문제'), 'refunding', 'refunded', 0],
];

test.each(cases)('an order given back %s: what was promised comes back, once', async (...row) => {
  const [when, acts, cancelInfo, then, end, fee] = row;
  const { _id: orderId = '' } = await buy(when === 'while the team gathers');
  const [couponsLeft, stockLeft] = [await coupons(), await stock()];
  for (const each of acts) await act(each, { orderId });
  const order = await orderWith(orderId);
  const promised = refundOf(order, cancelInfo.cancelReason ?? cancelInfo.refundReason);
  expect(promised).toMatchObject({ paid: order.totalPrice, fee });

  const claim = () => call('DELETE', '/backend/orders', { orderId, cancelInfo });
  expect(await claim()).toMatchObject({ status: 2000, data: { changedStatus: then } });
  expect((await claim()).status).not.toBe(2000);
  if (end) {
    expect(await act('refund-of', { orderId })).toBeUndefined();
    await act('move-order', { orderId, status: end });
  }
  expect((await claim()).status).not.toBe(2000);
  expect(await act('refund-of', { orderId })).toBe(promised.refund);
  expect(await stock()).toBe(stockLeft + 1);
  expect(await coupons()).toBe(couponsLeft + 1);
});

test('what has arrived meanwhile is not cancelled, and a claim can be taken back', async () => {
  const { _id: orderId } = await buy(false);
  await act('ship', { orderId });
  const cancel = () =>
    call('DELETE', '/backend/orders', { orderId, cancelInfo: cancelled('단순 변심') });
  await cancel();
  const withdraw = () => call('DELETE', '/backend/orders/canceling-orders', { orderId });
  expect(await withdraw()).toEqual({ status: 200, data: 'shipping' });
  expect((await withdraw()).status).toBe(400);

  await act('deliver', { orderId });
  expect(await cancel()).toMatchObject({ status: 2001, data: { checkedStatus: 'arrived' } });
});

test('the coupon with which a seller gives thanks goes with its order, which stays while the coupon is in use', async () => {
  const { _id: orderId } = await buy(false);
  const path = '/backend/users/coupons/repurchase-coupon-by-seller';
  const { data: thanks } = await call('POST', path, { orderId });
  const second = await buy(false, 'c'.repeat(24), thanks);
  const thanksNow = async () =>
    (await call('GET', `/backend/orders/coupon-info-by-id?orderId=${orderId}`)).data;
  const cancel = async (id?: string) =>
    (await call('DELETE', '/backend/orders', { orderId: id, cancelInfo: cancelled('') })).status;

  expect(await thanksNow()).toMatchObject({ _id: thanks._id, itemStatus: 'pre-shipping' });
  expect(await cancel(orderId)).toBe(400);
  expect(await cancel(second._id)).toBe(2000);
  expect(await thanksNow()).not.toHaveProperty('itemStatus');
  expect(await cancel(orderId)).toBe(2000);
  const usable: { _id: string; expiresAt: string }[] = (await call('GET', '/backend/users/coupons'))
    .data;
  expect(usable.map(({ _id }) => _id)).not.toContain(thanks._id);
});
