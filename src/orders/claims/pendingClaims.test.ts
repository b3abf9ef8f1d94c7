/*
 * Runs cancellations, returns and withdrawals against a local test backend, often with a request
 * or its response lost on purpose. Before each test, one order in `pre-shipping` is created and
 * loaded into `OrderStore`. The tests then submit claims and check the dialogs, the status in the
 * store, or what the backend has saved and received. An operation with an unknown outcome outlives
 * the call that started it, so tests finish it with `settleLater`, and the cleanup does the same
 * for whatever is left.
 */
import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import type { PickedImage } from '../../net/records/PickedImage';
import { provideRequestSession } from '../../net/requestSession';
import { outcomeUnknownMs } from '../../net/timeouts';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { getCancellationEffects, pendingSellerApprovals } from './applyCancellationEffects';
import { cancelFastArrival, pendingFastCancellations } from './cancelFastArrival';
import { confirmWithdrawClaim } from './confirmWithdrawClaim';
import { pendingClaims, sendClaim } from './pendingClaims';

// Jest hoists this above the imports, so the code under test gets the mock too. The recorded
// `alert` calls are what `dialogs` reads.
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
const backend = testBackend();
/**
 * The spy still calls the real method. It only records the calls, so tests can check which coupons
 * were deleted and when.
 */
const deleteCoupon = jest.spyOn(BackendApis, 'deleteCoupon');

const orderId = 'order';
const parcel = { itemId: 'apple', photos: [] };
const claim = { orderId, title: '꿀사과', info: {}, status: 'canceling-pre-shipping' } as const;
const findOrder = () => OrderStore.loadedUserOrdersList.find(({ _id }) => _id === orderId)!;
/** Reads the status from the backend, because `OrderStore` also shows changes that the backend hasn't saved. */
const fetchStatus = async () =>
  (await BackendApis.getUserOrders())?.data?.find(({ _id }) => _id === orderId)?.status;
const dialogs = () => jest.mocked(alert).mock.calls.map(([title]) => title);
/**
 * With `lose`, the backend handles the request but the app never sees the response. With `drop`,
 * used in other rules, the request never gets there. `times: 1` lets a repeated request through.
 */
const lose = (path: string) =>
  backend.callLocalApi('rules', { method: 'DELETE', path, lose: true, times: 1 });

/** Checks the outcome as if some time had passed since the request. */
async function settleLater(operation: { settle: () => Promise<unknown> }) {
  // The argument is evaluated while the new spy still passes calls to the real clock. The clock
  // then stands still at now plus `outcomeUnknownMs` until `mockRestore`, so `settle` sees the
  // operation as old enough without any waiting.
  const dateNow = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + outcomeUnknownMs);
  await operation.settle();
  dateNow.mockRestore();
}

/** Creates an order with fast delivery that is already being packed. */
beforeEach(async () => {
  // Clears the recorded calls but keeps the spies themselves, so `deleteCoupon` goes on recording
  // in every test.
  jest.clearAllMocks();
  const characteristicItem = { isBaroArrive: true };
  const itemInfo = {
    itemId: 'apple',
    itemTitle: claim.title,
    sellerId: 'seller',
    characteristicItem,
  };
  // A value here means that the parcel is being packed, so a cancellation has to wait for the
  // seller. Tests that need an immediate cancellation set it to `undefined`.
  const excelDownloadedAt = new Date().toISOString();
  const order = { _id: orderId, status: 'pre-shipping', itemInfo, selectedOption: {} };
  const { token, user } = await backend.simulate('user', {
    phoneNumber: '01099990000',
    orders: [{ ...order, excelDownloadedAt }],
  });
  provideRequestSession({ token: () => token, userId: () => user._id });
  await OrderStore.loadUserOrdersList();
});

// Pending operations must not send requests or show dialogs during the next test.
afterEach(async () => {
  // One after the other, because each `settleLater` replaces and restores the global `Date.now`.
  for (const operation of [pendingClaims, pendingFastCancellations, pendingSellerApprovals])
    await settleLater(operation);
  provideRequestSession({ token: () => '', userId: () => '' });
});

/**
 * Opens the confirmation dialog and presses its confirm button. The order is passed in, so a test
 * can withdraw with an outdated copy.
 */
async function withdraw(order: Order) {
  confirmWithdrawClaim(order, () => {});
  await answerDialog('확인');
}

test('keeps the order if the user has withdrawn the cancellation', async () => {
  await lose('/orders');
  // The lookup of the order fails as well, so `sendClaim` can't learn that the backend has
  // accepted the cancellation and returns `undefined`. The claim stays pending.
  await backend.callLocalApi('rules', { path: '/orders/user-order-data', drop: true, times: 1 });
  expect(await sendClaim({ ...claim, couponId: 'thanks' })).toBeUndefined();
  await OrderStore.loadUserOrdersList();
  await withdraw(findOrder());
  expect(findOrder().status).toBe('pre-shipping');

  // The late lookup finds `pre-shipping` again, which counts as not done. The pending claim must
  // therefore neither cancel the order again nor delete the coupon `thanks`.
  await settleLater(pendingClaims);
  expect(dialogs().at(-1)).toBe('주문 취소가 접수되지 않았어요');
  await OrderStore.loadUserOrdersList();
  expect(findOrder().status).toBe('pre-shipping');
  expect(deleteCoupon).not.toHaveBeenCalled();
});

test.each([
  ['are kept until the seller approves', true],
  ['are removed at once if the parcel is not being packed', false],
  ['are removed even if the HTTP client repeats the cancellation request', false, true],
])('the rewards of a canceled order %s', async (_label, isPacked, isRepeated = false) => {
  const { cancelOrder } = BackendApis;
  if (isRepeated) {
    backend.allowErrors('/orders');
    // Sends the same request twice and returns the second response, as an HTTP client does when it
    // retries. The backend has accepted the claim by then, so `sendClaim` has to recognize its own
    // claim by the request time.
    jest.spyOn(BackendApis, 'cancelOrder').mockImplementationOnce(async (...request) => {
      await cancelOrder(...request);
      return cancelOrder(...request);
    });
  }
  const cancelEnvelopeMissionPoint = jest.spyOn(UserStore, 'cancelEnvelopeMissionPoint');
  const payedAt = new Date().toISOString();
  const order = {
    ...findOrder(),
    _id: 'paid',
    payedAt,
    excelDownloadedAt: isPacked ? payedAt : undefined,
    permanentMarks: { bySellerCouponId: 'thanks' },
  };
  // 60,000 ms puts the start of the mission one minute in the past, before the order was paid.
  const startedAt = new Date(Date.now() - 60_000);
  const mission = { envelopeMissionId: 'mission', accumulatedAmount: 1000, startedAt };
  const member = { phoneNumber: '01099990000' };
  // Reads the amount that the backend has saved, because `UserStore` could show a change that
  // never got there.
  const collected = async () =>
    (await backend.simulate('user', member)).user.envelopeMissionInfo.accumulatedAmount;
  await backend.simulate('user', { ...member, envelopeMissionInfo: mission, orders: [order] });
  UserStore.changeUserInfo({ envelopeMissionInfo: mission });
  // Paying for the order adds 100 to the 1000 collected before. The cancellation must take exactly
  // these 100 away again: 1000 + 100 = 1100, then back to 1000.
  await UserStore.updateUserEnvelopeMission(100, 'order-item:paid');
  expect(await collected()).toBe(1100);

  await sendClaim({ ...claim, orderId: 'paid', ...getCancellationEffects(order) });
  // While the seller decides, the buyer keeps the coupon and the points. Only after the order has
  // moved to `canceled-pre-shipping` does settling the approvals remove them.
  if (isPacked) {
    for (const effect of [deleteCoupon, cancelEnvelopeMissionPoint])
      expect(effect).not.toHaveBeenCalled();
    await backend.simulate('move-order', { orderId: 'paid', status: 'canceled-pre-shipping' });
    await pendingSellerApprovals.settle();
  }
  // `sendClaim` doesn't wait for these effects, so their requests may still be running when it
  // returns.
  await waitFor(() => expect(deleteCoupon.mock.calls).toEqual([['thanks']]));
  // Exactly one call matters most in the repeated case, where a second one could subtract the 100
  // twice.
  expect(cancelEnvelopeMissionPoint).toHaveBeenCalledTimes(1);
  await waitFor(async () => expect(await collected()).toBe(1000));
  expect(UserStore.userInfo.envelopeMissionInfo?.accumulatedAmount).toBe(1000);
});

test('deduplicates a claim that the user submits again before the response', async () => {
  const cancelEnvelopeMissionPoint = jest.spyOn(UserStore, 'cancelEnvelopeMissionPoint');
  const payedAt = new Date().toISOString();
  const paidOrder = { ...findOrder(), payedAt, excelDownloadedAt: undefined };
  const arrived = { ...paidOrder, _id: 'arrived', status: 'arrived' };
  const fast = { ...paidOrder, _id: 'fast' };
  const orders = [{ ...paidOrder, _id: 'paid' }, arrived, fast];
  await backend.simulate('user', { phoneNumber: '01099990000', orders });
  const startedAt = new Date(Date.now() - 60_000);
  const mission = { envelopeMissionId: 'mission', accumulatedAmount: 1000, startedAt };
  UserStore.changeUserInfo({ envelopeMissionInfo: mission });
  // Each function builds a new claim object when called, so duplicates have to be found by content
  // and not by reference.
  const claims = [
    () => sendClaim({ ...claim, orderId: 'paid', payedAt }),
    () => sendClaim({ ...claim, orderId: 'arrived', status: 'refunding', parcel }),
    () => cancelFastArrival(fast, { cancelReason: '단순 변심' }),
  ];
  for (const submitClaim of claims) {
    // Both calls start before either can get a response. The second must share the result of the
    // first instead of sending its own claim.
    const [first, second] = await Promise.all([submitClaim(), submitClaim()]);
    expect(first).toBeTruthy();
    expect(second).toEqual(first);
  }
  // The return is missing here because `applyClaimResponse` leaves before the cancellation effects
  // if there is a parcel.
  expect(cancelEnvelopeMissionPoint.mock.calls).toEqual([['paid'], ['fast']]);
  // Of the three claims only the return has a parcel, so the claims service gets one request in
  // total, not two.
  expect(await backend.waitForRequests('/claim/request')).toHaveLength(1);
});

test('cancels a second order while the outcome of the first cancellation is unknown', async () => {
  const orders = [{ ...findOrder(), _id: 'second' }];
  await backend.simulate('user', { phoneNumber: '01099990000', orders });
  await lose('/orders');
  let respond = () => {};
  // Holds back the lookup that follows the lost response, which keeps the first claim undecided
  // for as long as the test needs.
  jest.spyOn(BackendApis, 'getUserOrderData').mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => {
      respond = resolve;
    });
    return undefined;
  });
  const first = sendClaim(claim);
  // `respond` gets its real function only when the lookup starts. Called earlier, it would do
  // nothing and `first` would never finish.
  await waitFor(() => expect(BackendApis.getUserOrderData).toHaveBeenCalled());
  expect(await sendClaim({ ...claim, orderId: 'second' })).toMatchObject({ status: 2000 });
  respond();
  expect(await first).toBeUndefined();
});

test('the user can cancel an order again after withdrawing the cancellation', async () => {
  // With idempotency keys, a backend answers a repeated key with its earlier response and does
  // nothing new. A second cancellation after a withdrawal therefore needs a new key.
  await backend.simulate('support-idempotency-keys');
  await lose('/orders');
  expect(await sendClaim(claim)).toMatchObject({ status: 2000 });
  await withdraw(findOrder());
  expect(await sendClaim(claim)).toMatchObject({ status: 2000 });
  // A response of 2000 isn't proof, as it could be the replayed answer to the first cancellation.
  // The saved status shows that the order was really canceled again.
  expect(await fetchStatus()).toBe('canceling-pre-shipping');
});

const reason = { cancelReason: '단순 변심' };
test.each([
  ['a cancellation', 'pre-shipping', '/orders', () => sendClaim(claim)],
  ['a return', 'arrived', '/orders', () => sendClaim({ ...claim, parcel, status: 'refunding' })],
  [
    'the cancellation of a fast delivery',
    'pre-shipping',
    '/sellers/orders/manual',
    () => cancelFastArrival(findOrder(), reason),
  ],
])(
  '%s can be requested again if the first response is lost and the seller refuses',
  async (_label, status, path, request) => {
    await backend.simulate('support-idempotency-keys');
    const orders = [{ ...findOrder(), status }];
    await backend.simulate('user', { phoneNumber: '01099990000', orders });
    await OrderStore.loadUserOrdersList();
    await lose(path);
    // A fast delivery then needs the seller's approval.
    const refusal = { path: '/sellers/orders', body: { status: 400 }, times: 1 };
    await backend.callLocalApi('rules', refusal);
    expect(await request()).toBeTruthy();
    // Moving the order back to its former status stands for the seller's refusal.
    await backend.simulate('move-order', { orderId, status });
    await OrderStore.loadUserOrdersList();

    expect(await request()).toBeTruthy();
    // If the second request reused the key of the first, it would look successful while the order
    // kept its old status.
    expect(await fetchStatus()).not.toBe(status);
  },
);

test('after withdrawing a cancellation, the user can cancel the order again and withdraw that, too', async () => {
  await backend.simulate('support-idempotency-keys');
  // The first round loses the response to the withdrawal, the second doesn't. Both must end in
  // `pre-shipping` on the backend, so neither the second cancellation nor its withdrawal may be
  // mistaken for the first.
  for (const isLost of [true, false]) {
    expect(await sendClaim(claim)).toMatchObject({ status: 2000 });
    await OrderStore.loadUserOrdersList();
    expect(findOrder().status).toBe('canceling-pre-shipping');
    if (isLost) await lose('/orders/canceling-orders');
    await withdraw(findOrder());
    expect(await fetchStatus()).toBe('pre-shipping');
  }
});

test.each([
  [
    'shows a dialog if the other device has requested a different refund',
    7000,
    undefined,
    ['이미 신청하신 주문이에요'],
  ],
  ['succeeds if both refunds are the same', 10_000, { status: 2000 }, []],
])(
  'if another device has already requested the return, a second request %s',
  async (_label, refundAmount, response, expectedDialogs) => {
    // The order costs 10,000 and returning it 3000. The first device claims damage and asks for
    // the full 10,000. A second claim for 7000 (10,000 - 3000) conflicts with that and shows the
    // dialog, while one for 10,000 counts as the same refund, although the reasons differ.
    backend.allowErrors('/orders');
    const shippingInfo = { returnFee: 3000 };
    const itemInfo = { ...findOrder().itemInfo, shippingInfo };
    const arrived = {
      ...findOrder(),
      _id: 'arrived',
      status: 'arrived',
      totalPrice: 10_000,
      itemInfo,
    };
    const member = { phoneNumber: '01099990000', orders: [arrived] };
    const { token } = await backend.simulate('user', member);
    const cancelInfo = {
      refundReason: '상품 파손',
      refundRequestedAt: new Date().toISOString(),
      refundAmount: 10_000,
    };
    // Goes straight to the backend with a token, so the app's stores know nothing about this
    // return.
    await backend.call('DELETE', '/backend/orders', { orderId: 'arrived', cancelInfo }, token);
    const info = { refundReason: '단순 변심', refundAmount };
    const repeatedClaim = {
      ...claim,
      orderId: 'arrived',
      status: 'refunding',
      info,
      parcel,
    } as const;
    const outcome = await sendClaim(repeatedClaim);
    if (response) expect(outcome).toMatchObject(response);
    else expect(outcome).toBeUndefined();
    expect(dialogs()).toEqual(expectedDialogs);
    // The request must not arrive during the next test.
    await backend.waitForRequests('/claim/request');
  },
);

test.each([
  ['accepts the return', {}],
  ['refuses the return', { status: 400 }],
  ['accepts the return, but the response is lost', { lose: true }],
  ['never receives the return', { drop: true }],
])(
  'the app reports a return to the claims service exactly once if the backend %s',
  async (_label, failure) => {
    const arrived = { ...findOrder(), _id: 'arrived', status: 'arrived' };
    await backend.simulate('user', { phoneNumber: '01099990000', orders: [arrived] });
    // The first case has an empty `failure` and needs no rule, so its request is handled normally.
    if (Object.keys(failure).length)
      await backend.callLocalApi('rules', {
        method: 'DELETE',
        path: '/orders',
        ...failure,
        times: 1,
      });
    const info = { refundReason: '배송 문제', subRefundReason: '다른 상품이 배송됨' };
    const sourceUri = 'file:///cache/pear.jpeg';
    const photo = { sourceUri, mime: 'image/jpeg', filename: 'pear.jpeg' } as PickedImage;
    const parcel = { itemId: 'apple', reasonId: 7, photos: [photo] };
    await sendClaim({ ...claim, orderId: 'arrived', status: 'refunding', info, parcel });
    // Depending on the case, the return is reported by `sendClaim` or by the later notification.
    // Settling here gives both a chance to run, so a double report would show up.
    await settleLater(pendingClaims);
    const requests = await backend.waitForRequests('/claim/request');
    // `toMatchObject` also compares the length of the arrays, so a second request would fail the
    // test.
    expect(requests.map(({ body }) => body)).toMatchObject([
      {
        orderId: 'arrived',
        itemId: 'apple',
        reasonId: 7,
        description: info.subRefundReason,
        photoUris: [sourceUri],
      },
    ]);
  },
);

test('shows no error if another device has already withdrawn the cancellation', async () => {
  backend.allowErrors('/orders/canceling-orders');
  await sendClaim(claim);
  await OrderStore.loadUserOrdersList();
  // This copy still says that the cancellation is in progress, although the backend saves the
  // other device's withdrawal right after.
  const order = findOrder();
  const { token } = await backend.simulate('user', { phoneNumber: '01099990000' });
  await backend.call('DELETE', '/backend/orders/canceling-orders', { orderId }, token);
  // Counts the earlier dialogs, so that only those of the withdrawal are compared. The single one
  // expected is the confirmation itself, with no error after it.
  const expectedDialogs = dialogs().length;
  await withdraw(order);
  expect(dialogs().slice(expectedDialogs)).toEqual(['주문 취소 철회']);
  expect(findOrder().status).toBe('pre-shipping');
});

test('shows an error if withdrawing a cancellation fails', async () => {
  backend.allowErrors('/orders/canceling-orders');
  const order = { ...findOrder(), status: 'canceling-pre-shipping' } as const;
  // Simulates that the user withdraws the cancellation before all orders have loaded.
  OrderStore.setLoadedUserOrdersList([]);
  await backend.callLocalApi('rules', { path: '/orders/canceling-orders', status: 400, times: 1 });
  // Without this lookup, the app can't find out from the order whether the withdrawal has worked
  // after all.
  await backend.callLocalApi('rules', { path: '/orders/user-order-data', drop: true, times: 1 });
  await withdraw(order);
  // The second argument of `alert` is the message, while `dialogs` collects only the titles.
  expect(jest.mocked(alert).mock.lastCall?.[1]).toContain('철회하지 못했습니다');
});

test.each([
  ['request', '/sellers/orders/manual'],
  ['approval', '/sellers/orders'],
])(
  'completes the cancellation of a fast delivery even if the response to the %s is lost',
  async (_label, path) => {
    const order = findOrder();
    await lose(path);
    expect(await cancelFastArrival(order, { cancelReason: '단순 변심' })).toBe(true);
    expect(dialogs()).toEqual(['주문 취소 완료']);
    // A lost response must be cleared up by looking at the order, not by sending again, so each
    // endpoint gets one request.
    for (const each of ['/sellers/orders/manual', '/sellers/orders'])
      expect(await backend.requests(each)).toHaveLength(1);
    expect(findOrder().status).toBe('canceled-pre-shipping');
    // The status above came from the local update. Loading again proves that the backend has saved
    // the same one.
    await OrderStore.loadUserOrdersList();
    expect(findOrder().status).toBe('canceled-pre-shipping');
  },
);

test('tells the user that it is too late to cancel a fast delivery that has just left', async () => {
  backend.allowErrors('/sellers/orders/manual');
  // The parcel leaves without the store being reloaded, so the app still believes that the order
  // can be canceled.
  await backend.simulate('ship', { orderId });
  expect(await cancelFastArrival(findOrder(), { cancelReason: '단순 변심' })).toBeUndefined();
  expect(dialogs()).toEqual(['바로도착 상품 주문 취소 안내']);
  expect(findOrder().status).toBe('shipping');
});

test.each([
  ['immediately if the backend returns an error', false],
  ['later if the backend does not respond at first', true],
])('shows the outcome of canceling a fast delivery %s', async (_label, isLate) => {
  const failure = isLate ? { drop: true } : { status: 400, body: { status: 400 } };
  await backend.callLocalApi('rules', { path: '/sellers/orders', ...failure });
  const isAccepted = await cancelFastArrival(findOrder(), { cancelReason: '단순 변심' });
  // An error from the approval still leaves a valid cancellation that waits for the seller, hence
  // `true`. Without any response the result is `undefined`, and the user hears about it once the
  // operation settles.
  expect(isAccepted).toBe(isLate ? undefined : true);
  if (isLate) await settleLater(pendingFastCancellations);
  await waitFor(() =>
    expect(dialogs().at(-1)).toBe(isLate ? '주문 취소가 접수되었어요' : '주문 취소 안내'),
  );
  expect(findOrder().status).toBe('canceling-pre-shipping');
});
