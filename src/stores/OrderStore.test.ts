/*
 * Exercises `OrderStore` in three stages: editing the cart, pricing its entries, and keeping the
 * loaded order lists in step with the backend. Prices depend on the cart entry, the selected
 * coupon and the user's address and meet-up, so these are reset before each test. The loading
 * tests register responses on a local backend, start a load, often change the store while it is in
 * flight, and then check the merged list and the number of requests. Many of them don't await a
 * load at once, because the overlap is what they test.
 */
import { when } from 'mobx';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import type { Order, OrderItemInfo } from '../net/records/Order';
import type { AddressInfo } from '../net/records/UserInfo';
import { timeouts } from '../net/timeouts';
import { ItemStore } from './ItemStore';
import { OrderStore } from './OrderStore';
import { calculateCartItemPrice } from './order/calculateCartItemPrice';
import { getAmountToPay } from './order/getAmountToPay';
import { MY_ORDER_FILTER_STATUS } from './order/myOrderFilters';
import { setUpRequestSession } from './setUpRequestSession';
import { startSessionForTest } from './signInForTest';
import { handleAppForeground, recordAppBackground } from './sync/resume';
import { retryFailedLoads } from './sync/retryingLoader';
import { UserStore } from './UserStore';

// One test moves the clock forward by an hour, which must not leak into the others.
afterEach(() => setDateOffset(0));

const item: OrderItemInfo = {
  itemId: 'apple',
  itemTitle: '아삭한 꿀사과 3kg',
  itemImageUri: '',
  individualPurchasePrice: 12000,
  teamPurchasePrice: 10000,
};
const option = { teamPurchasePrice: 10000, individualPurchasePrice: 12000 };

// The stores are shared by all tests here, and a leftover coupon, address or completed meet-up
// would change the prices that the next test expects.
beforeEach(() => {
  OrderStore.resetItemInfo();
  OrderStore.setSelectedCouponInfo({});
  UserStore.setUserInfo({ ...UserStore.userInfo, defaultAddressInfo: {}, meetUpInfo: undefined });
});

describe('cart', () => {
  test('adds the current `journeyBlock` to a product in the cart', () => {
    ItemStore.setJourneyBlock('homeBrowsing');
    // The cart is empty, so index 5 lies past its end; the entry lands at index 0. The given
    // `journeyBlock` is replaced by the current one, and `payload` is stored as `null`.
    OrderStore.setItemInfoByIndex({ ...item, query: '사과', journeyBlock: 'other', payload: 1 }, 5);
    // The new value comes first and the index second, as in the other `ByIndex` setters used here.
    OrderStore.setItemQuantityByIndex(2, 0);
    expect(OrderStore.currentUserOrdersList).toEqual([
      {
        itemInfo: { ...item, query: '사과', journeyBlock: 'homeBrowsing', payload: null },
        createdAt: expect.any(Date),
        quantity: 2,
      },
    ]);

    // Setting a product at an occupied index replaces its `itemInfo` completely, so the old
    // `query` disappears, while fields beside it, such as the quantity, survive.
    OrderStore.setItemInfoByIndex(item, 0);
    expect(OrderStore.currentUserOrdersList[0]!.itemInfo.query).toBeUndefined();
    expect(OrderStore.currentUserOrdersList[0]?.quantity).toBe(2);
  });

  test('remembers the original `platformSupportPrice` only for orders with a selected option', () => {
    OrderStore.setCurrentUserOrdersList([
      { itemInfo: item },
      { itemInfo: item, selectedOption: { ...option, platformSupportPrice: -300 } },
    ]);
    // The first order has no option to hold the price. It must be left as it is, without an option
    // being created for it.
    OrderStore.updateCurrentPlatformSupportPrice();
    const [without, withOption] = OrderStore.currentUserOrdersList;
    expect(without!.selectedOption).toBeUndefined();
    expect(withOption?.selectedOption?.originalPlatformSupportPrice).toBe(-300);
  });
});

describe('prices in the cart', () => {
  // Replaces the whole cart with one entry: two pieces at 12000 won each alone or 10000 won in a
  // team. `fields` override the defaults.
  const put = (fields = {}) =>
    OrderStore.setCurrentUserOrdersList([
      { _id: 'entry', itemInfo: item, selectedOption: option, quantity: 2, ...fields },
    ]);

  test('charges the team price if the user buys in a team or has completed a meet-up', () => {
    put();
    // Without a team, 2 * 12000 = 24000 won are due; with the team price it is 2 * 10000 = 20000.
    expect(OrderStore.currentItemTotalPrice).toBe(24000);
    OrderStore.setItemIsTeamDealByIndex(true, 0);
    expect(OrderStore.currentItemTotalPrice).toBe(20000);
    // Turns the team purchase off again, so that only the completed meet-up can explain the lower
    // price below.
    OrderStore.setItemIsTeamDealByIndex(false, 0);
    UserStore.setUserInfo({
      ...UserStore.userInfo,
      meetUpInfo: { _id: '1', membersInfo: [], meetUpCompleted: true },
    });
    expect(OrderStore.currentItemTotalPrice).toBe(20000);
  });

  test.each([
    [true, 18_000],
    [false, 0],
  ])('with `isTaxFree` %s, the tax-free amount is %s won', (isTaxFree, taxFreeAmount) => {
    put({ itemInfo: { ...item, isTaxFree } });
    // The tax-free amount is derived when the total is set: it is the whole total for a tax-free
    // product and 0 for others.
    OrderStore.setItemTotalPriceByIndex(18_000, 0);
    expect(OrderStore.currentUserOrdersList[0]).toMatchObject({
      totalPrice: 18_000,
      taxFreeAmount,
    });
  });

  // Follows two entries through the store and through `calculateCartItemPrice`, and expects the
  // same amounts. The first uses the coupon and a friend's link, the second the team price and a
  // shipping surcharge.
  test('calculates the same cart prices as the backend', () => {
    const coupon = {
      _id: 'coupon',
      couponInfo: { discountType: 'percentage', value: 0.07, maxDiscountAmount: 1500 } as const,
      expiresAt: '',
      orderId: 'invited',
      orderIndex: 0,
    };
    const ruralAreaShippingFeeInfo = [
      { startPostNumber: '63000', endPostNumber: '63644', shippingFee: 3000 },
    ];
    // This postcode lies between 63000 and 63644, so an entry with that range in its shipping info
    // costs 3000 won more.
    UserStore.changeUserInfo({ defaultAddressInfo: { postcode: '63100' } as never });
    put({
      _id: 'invited',
      isInitialTeamDealLinkInvited: true,
      itemInfo: { ...item, invitorId: 'friend', invitedOrderId: 'shared' },
    });
    OrderStore.updateUserOrderByIndex(1, {
      _id: 'far',
      itemInfo: { ...item, shippingInfo: { ruralAreaShippingFeeInfo } },
      selectedOption: option,
      quantity: 1,
      isTeamDeal: true,
    });
    // The coupon names the first entry by both id and index, so the second entry gets no discount
    // from it.
    OrderStore.setSelectedCouponInfo(coupon);
    const prices = [0, 1].map(OrderStore.itemTotalPriceByIndex);
    // 7 % of 24000 is 1680, which the coupon caps at 1500, so 22500 remain. The second entry costs
    // 10000 at the team price. The link discount isn't part of these totals yet.
    expect(prices).toEqual([22500, 10000]);
    // Reading a price must not write to the coupon. `finalDiscountAmount` appears only once the
    // totals are set below.
    expect(OrderStore.selectedCouponInfo).toEqual(coupon);

    // `forEach` passes the price and its index, which is just the argument order of the setter. A
    // change to that order would break this call without a visible sign here.
    prices.forEach(OrderStore.setItemTotalPriceByIndex);
    OrderStore.setItemShippingFeeByIndex(OrderStore.itemShippingFeeByIndex(1), 1);
    expect(OrderStore.selectedCouponInfo.finalDiscountAmount).toBe(1500);
    const { couponInfo } = coupon;
    // The same two purchases as plain input, independent of the store's state.
    const reckoned = [
      { unitPrice: 12000, quantity: 2, shippingFee: 0, coupon: couponInfo, isInvited: true },
      { unitPrice: 10000, quantity: 1, shippingFee: 3000 },
    ].map((entry) => calculateCartItemPrice(entry).amount);
    // The link discount takes another 1200 from 22500, which leaves 21300. The second amount is
    // 10000 plus 3000 for shipping.
    expect(reckoned).toEqual([21300, 13000]);
    // 21300 + 13000 = 34300, so the sum over the stored entries agrees with the separate
    // calculation.
    expect(getAmountToPay(OrderStore.currentUserOrdersList)).toBe(34300);

    // The last entry goes first, so index 0 still means the entry with the coupon. Deleting
    // another entry keeps the coupon; deleting its own entry clears the selection.
    OrderStore.deleteUserOrderByIndex(1);
    expect(OrderStore.selectedCouponInfo._id).toBe(coupon._id);
    OrderStore.deleteUserOrderByIndex(0);
    expect(OrderStore.selectedCouponInfo).toEqual({});
  });

  test.each([
    ['5 % of the total price', 20000, {}, 1000],
    ['rounded up', 19999, {}, 1000],
    ['reduced so that 100 won remain to pay', 103, {}, 3],
    ['nothing if the price is under 100 won', 90, {}, 0],
    ['nothing without the id of the shared order', 20000, { invitedOrderId: '' }, 0],
  ])(
    "discount on a first purchase through a friend's link: %s",
    (_label, totalPrice, fields, discount) => {
      put({
        isInitialTeamDealLinkInvited: true,
        itemInfo: { ...item, invitorId: 'inviter', invitedOrderId: 'shared', ...fields },
      });
      // The discount follows from the total passed here, not from the prices of the product: 5 %
      // of 19999 is 999.95 and becomes 1000. For 103 won it is cut to 3, so that 100 won remain.
      OrderStore.setItemTotalPriceByIndex(totalPrice, 0);
      expect(OrderStore.currentUserOrdersList[0]).toMatchObject({
        totalPrice,
        taxFreeAmount: 0,
        initialLinkShareDiscountAmount: discount,
      });
    },
  );

  // Both ends of a range are inclusive. 63365 belongs to both ranges and gets 3000, so the first
  // match counts; 63366 is only in the second.
  test.each([
    ['63000', 3000],
    ['63365', 3000],
    ['63366', 5000],
    ['06236', 0],
    ['', 0],
  ])('for postcode "%s" the shipping surcharge is %s won', (postcode, fee) => {
    // The bounds and fees mix strings and numbers on purpose of the comparison: both forms must
    // work, and a fee of '3000' must come out as the number 3000.
    put({
      itemInfo: {
        ...item,
        shippingInfo: {
          ruralAreaShippingFeeInfo: [
            { startPostNumber: '63000', endPostNumber: 63365, shippingFee: '3000' },
            { startPostNumber: 63365, endPostNumber: 63644, shippingFee: 5000 },
          ],
        },
      },
    });
    UserStore.changeUserInfo({ defaultAddressInfo: { postcode } as never });
    expect(OrderStore.itemShippingFeeByIndex(0)).toBe(fee);
  });
});

describe('loading and refreshing orders', () => {
  const backend = testBackend();
  beforeAll(setUpRequestSession);
  // Rules left over from an earlier test would answer the first requests of the next one.
  beforeEach(() => fetch(`${backend.origin}/__local/rules`, { method: 'DELETE' }));

  test('cancels unpaid orders that have no selected option', async () => {
    // Both orders come from the same response. Only 'lost' is unpaid and has no option, so only
    // this one may be canceled.
    const orders = [
      { _id: 'lost', status: 'pre-pay', itemInfo: item },
      { _id: 'arrived', status: 'arrived', itemInfo: item, selectedOption: option },
    ];
    await backend.callLocalApi('rules', {
      method: 'GET',
      path: '/orders',
      body: { status: 200, data: orders },
    });
    await backend.callLocalApi('rules', {
      method: 'DELETE',
      path: '/orders',
      body: { status: 2000 },
    });
    await backend.callLocalApi('rules', {
      path: '/orders/pre-payed-orders/confirmations/new',
      body: { status: 404 },
    });

    await OrderStore.loadUserOrdersList();

    expect(OrderStore.finishedLoadingUserOrders).toBe(true);
    expect(OrderStore.loadedUserOrdersList.map(({ _id }) => _id)).toEqual(['arrived']);
    // Waits for the second request to this path. The first is the GET of the list, the second the
    // DELETE, which carries the order id in its body.
    const [, cancellation] = await backend.waitForRequests('/orders', 2);
    expect(cancellation).toMatchObject({ method: 'DELETE', body: { orderId: 'lost' } });
  });

  test('adds only the new orders of a later page', async () => {
    const page = (...ids: string[]) => ({
      status: 200,
      data: ids.map((_id) => ({ _id, itemInfo: item, selectedOption: option })),
    });
    await backend.callLocalApi('rules', {
      path: '/users/arrived-orders',
      body: page('1', '2'),
      times: 1,
    });
    await backend.callLocalApi('rules', {
      path: '/users/arrived-orders',
      body: page('2', '3'),
      times: 1,
    });
    // The two rules each answer once, in the order in which they were added. Order '2' is on both
    // pages and must appear once in the list, at its first position.
    await OrderStore.loadUserArrivedOrders(0);
    await OrderStore.loadUserArrivedOrders(2);
    expect(OrderStore.loadedUserArrivedOrdersList.map(({ _id }) => _id)).toEqual(['1', '2', '3']);
  });

  test('requests the delivered orders only once, even if the list of all orders is loading too', async () => {
    OrderStore.setLoadedUserArrivedOrdersList([]);
    await startSessionForTest(backend);
    const path = '/users/arrived-orders';
    // Holds the response back, so that the first request is still open when the second load
    // begins.
    await backend.callLocalApi('rules', { path, hold: true });
    // Not awaited yet: the response is held until the rules are cleared, so waiting here would
    // never end.
    const delivered = OrderStore.loadUserArrivedOrders(0);
    await OrderStore.loadUserOrdersList();
    await backend.clearRules();
    expect(await delivered).toMatchObject({ status: 200 });
    expect(await backend.requests(path)).toHaveLength(1);
  });

  test('stores the order status that `withdrawCancelingOrder` returns', async () => {
    const canceling = { _id: 'order', status: 'canceling-shipping', itemInfo: item } as const;
    // The same order is in both lists, which shows which list a returned status reaches.
    OrderStore.setLoadedUserOrdersList([canceling]);
    OrderStore.setLoadedUserArrivedOrdersList([canceling]);
    const response = (data: string) =>
      backend.callLocalApi('rules', {
        path: '/orders/canceling-orders',
        body: { status: 200, data },
        times: 1,
      });
    await response('shipping');
    await OrderStore.withdrawCancelingOrder('order');
    await response('arrived');
    await OrderStore.withdrawCancelingOrder('order');
    // Still 'shipping' after the second call, so 'arrived' changed the list of delivered orders
    // and not this one. The later status 'reviewed' goes to the delivered orders too.
    expect(OrderStore.loadedUserOrdersList[0]?.status).toBe('shipping');
    expect(OrderStore.loadedUserArrivedOrdersList[0]?.status).toBe('arrived');
    await response('reviewed');
    await OrderStore.withdrawCancelingOrder('order');
    expect(OrderStore.loadedUserArrivedOrdersList[0]?.status).toBe('reviewed');
  });

  test('changes the address of an order only if the backend accepts the new address', async () => {
    const office = { addressId: 'office' } as AddressInfo;
    UserStore.changeUserInfo({ defaultAddressInfo: office });
    OrderStore.setLoadedUserOrdersList([
      { _id: 'other', itemInfo: item },
      { _id: 'order', itemInfo: item },
    ]);
    const addresses = () =>
      OrderStore.loadedUserOrdersList.map(({ addressInfo }) => addressInfo?.addressId);
    // The rejected attempt comes first, because after an accepted one the order would already have
    // the new address. The other order must stay without an address in both rounds.
    for (const [status, expected] of [
      [2001, undefined],
      [2000, 'office'],
    ]) {
      await backend.callLocalApi('rules', {
        path: '/orders/addresses',
        body: { status },
        times: 1,
      });
      await OrderStore.updateOrderAddressInfo('order');
      expect(addresses()).toEqual([undefined, expected]);
    }
  });

  // Answers one GET request. `response` is spread last, so a test can override `times`; several
  // rules for one path are used in turn.
  const rule = (path: string, response: object) =>
    backend.callLocalApi('rules', { method: 'GET', path, times: 1, ...response });
  // The selected option matters: loading cancels unpaid orders that have none, which would remove
  // them from the expected lists.
  const order = (_id: string, status = 'shipping') =>
    ({ _id, status, itemInfo: item, selectedOption: option }) as Order;

  test("a failed or stale response doesn't change the loaded orders", async () => {
    const list = '/orders/my-info-orders';
    const ids = () => OrderStore.loadedMyInfoOrdersList.map((row) => (row as Order)._id);
    OrderStore.resetMyInfoOrderListParams();
    await rule(list, { body: { status: 200, data: [order('1')] } });
    await rule(list, { status: 500 });
    await rule(list, { body: { status: 200, data: [order('2')] } });
    expect(await OrderStore.loadUserOrdersInfoForMyInfo(1)).toBe(true);
    // A failure returns `false` and leaves the page number at 1, so the same page can be requested
    // again without a gap in the list.
    expect(await OrderStore.loadUserOrdersInfoForMyInfo(2, true)).toBe(false);
    expect(OrderStore.myInfoOrderListParams.page).toBe(1);
    expect(await OrderStore.loadUserOrdersInfoForMyInfo(2, true)).toBe(true);
    expect([ids(), OrderStore.myInfoOrderListParams.page]).toEqual([['1', '2'], 2]);

    await rule(list, { body: { status: 200, data: [order('3')] }, delayMs: 100 });
    // Not awaited, so that the filter changes while this request is on its way. Its response
    // belongs to the old filter, and order '3' must not appear.
    const staleLoad = OrderStore.loadUserOrdersInfoForMyInfo(1);
    const [, status] = MY_ORDER_FILTER_STATUS;
    OrderStore.setMyInfoOrderListParams({ ...OrderStore.myInfoOrderListParams, status });
    await staleLoad;
    expect(ids()).toEqual(['1', '2']);
  });

  test('an order that is canceled while all orders are loading stays canceled', async () => {
    const response = (...data: object[]) => ({ body: { status: 200, data } });
    OrderStore.setLoadedUserOrdersList([order('1', 'pre-shipping')]);
    await rule('/orders', response(order('1', 'pre-shipping'), order('old')));
    await rule('/orders/user-order-data', response(order('1', 'canceled-pre-shipping')));
    // The load stays open while the next two statements change the list, as when a user cancels or
    // places an order in the meantime.
    const load = OrderStore.loadUserOrdersList();
    OrderStore.updateOrderStatus(order('1', 'canceling-pre-shipping'));
    OrderStore.setLoadedUserOrdersList([order('new'), ...OrderStore.loadedUserOrdersList]);
    expect(await load).toBe(true);
    // The late list still has order '1' as 'pre-shipping', which is older than the local change.
    // The status comes from the second, smaller request instead. The locally added order stays in
    // front, and 'old' is added from the response.
    expect(OrderStore.loadedUserOrdersList.map(({ _id, status }) => `${_id} ${status}`)).toEqual([
      'new shipping',
      '1 canceled-pre-shipping',
      'old shipping',
    ]);
    expect(await backend.requests('/orders')).toHaveLength(1);
  });

  test('shows an unpaid order from another device after reloading all orders', async () => {
    const response = (...data: object[]) => ({ body: { status: 200, data } });
    await rule('/orders', response(order('1')));
    await OrderStore.loadUserOrdersList();
    // Simulates a phone that has no network right after waking up.
    await rule('/orders/user-order-data', { drop: true });
    // The failed refresh is remembered, so `retryFailedLoads` below has something to repeat.
    expect(await OrderStore.refetchUserOrdersList()).toBe(false);

    // The delay lets the smaller refresh overlap with the full load. Its response lacks the unpaid
    // order, which only the full list contains.
    await rule('/orders', { ...response(order('unpaid', 'pre-pay'), order('1')), delayMs: 300 });
    await rule('/orders/user-order-data', { ...response(order('1')), times: 2 });
    const all = OrderStore.refetchUserOrdersList(true);
    // Starts the retry while all orders are loading. Neither may swallow the other: if the full
    // load were merged into the smaller one, 'unpaid' would be missing.
    retryFailedLoads();
    expect(await all).toBe(true);
    expect(OrderStore.loadedUserOrdersList.map(({ _id }) => _id)).toEqual(['unpaid', '1']);
  });

  test('a paid order stays paid if a lagging replica still returns it as unpaid', async () => {
    const paid = { ...order('1', 'pre-shipping'), payedAt: new Date().toISOString() };
    OrderStore.setLoadedUserOrdersList([paid]);
    // The response has the same id but no `payedAt` and an earlier status. The stored order must
    // win as a whole, including its payment time.
    await rule('/orders', { body: { status: 200, data: [order('1', 'pre-pay')] } });
    await OrderStore.loadUserOrdersList();
    expect(OrderStore.loadedUserOrdersList).toEqual([paid]);
  });

  test('deduplicates simultaneous refetches of the orders', async () => {
    await rule('/orders', { status: 500 });
    // This is the first of the two requests expected below. The retry and both refetches that
    // follow must share the second.
    expect(await OrderStore.loadUserOrdersList()).toBe(false);
    retryFailedLoads();
    await Promise.all([OrderStore.refetchUserOrdersList(), OrderStore.refetchUserOrdersList(true)]);
    expect(await backend.requests('/orders')).toHaveLength(2);
  });

  test('shows the orders even if their response arrives after the timeout', async () => {
    const timeoutMock = jest.replaceProperty(timeouts, 'default', 200);
    await rule('/orders', {
      body: { status: 200, data: [order('new'), order('old')] },
      delayMs: 900,
    });
    // The load gives up after 200 ms, although the response takes 900 ms.
    // `finishedLoadingUserOrders` is then `true` as well, so it means that the attempt has ended,
    // not that it succeeded.
    expect(await OrderStore.loadUserOrdersList()).toBe(false);
    expect(OrderStore.finishedLoadingUserOrders).toBe(true);
    timeoutMock.restore();
    // The late response still fills the list. One request in total shows that the orders didn't
    // come from a retry.
    await when(() => OrderStore.loadedUserOrdersList.length === 2);
    expect(await backend.requests('/orders')).toHaveLength(1);
  });

  test('retries a failed refresh of the orders', async () => {
    const response = (status: string) => ({ body: { status: 200, data: [order('1', status)] } });
    await rule('/orders', response('shipping'));
    await OrderStore.loadUserOrdersList();
    await rule('/orders/user-order-data', { status: 500 });
    expect(await OrderStore.refetchUserOrdersList()).toBe(false);
    await rule('/orders/user-order-data', response('arrived'));
    retryFailedLoads();
    // `retryFailedLoads` isn't awaited, so the test waits until the new status shows up in the
    // store.
    await when(() => OrderStore.loadedUserOrdersList[0]?.status === 'arrived');
  });

  test('a refresh updates an order in the list of all orders and in "내 정보"', async () => {
    const month = (data: object[], delayMs = 0) =>
      rule('/orders/user-order-data', { body: { status: 200, data }, delayMs });
    const statuses = () =>
      OrderStore.loadedUserOrdersList.map(({ _id, status }) => `${_id} ${status}`);
    const previousOrder = {
      ...order('1'),
      addressInfo: { addressId: 'old', frontDoorPassword: '1234' },
    };
    await rule('/orders', { body: { status: 200, data: [previousOrder, order('old')] } });
    await OrderStore.loadUserOrdersList();
    const [, old] = OrderStore.loadedUserOrdersList;
    // The list mixes heading strings with orders, so code that goes through it must expect both.
    OrderStore.setLoadedMyInfoOrdersList(['오늘', order('1'), order('older')]);

    // A refresh must keep the product's details, but replace all fields of the address.
    const changed = {
      _id: '1',
      status: 'arrived',
      itemInfo: { itemId: item.itemId },
      addressInfo: { addressId: 'new' },
    };
    await month([order('2', 'team-gathering'), changed], 50);
    const renewal = OrderStore.refetchUserOrdersList();
    // A refresh runs behind the visible list and must not set the loading state back.
    expect(OrderStore.finishedLoadingUserOrders).toBe(true);
    await renewal;
    // Order '2' is new and comes first. 'old' isn't in the response, yet it stays: absence from a
    // refresh doesn't mean that the order is gone.
    expect(statuses()).toEqual(['2 team-gathering', '1 arrived', 'old shipping']);
    const { itemInfo, addressInfo } = OrderStore.loadedUserOrdersList[1]!;
    // The product keeps its title and prices although the response has only `itemId`. The address
    // is replaced instead of merged, so the old `frontDoorPassword` doesn't end up with the new
    // address.
    expect([itemInfo, addressInfo]).toEqual([item, changed.addressInfo]);
    // An order that the refresh doesn't mention keeps its identity, not just equal contents.
    expect(OrderStore.loadedUserOrdersList[2]).toBe(old);
    // Rows in this list are updated in place. Order '2' isn't added, and the heading stays.
    expect(OrderStore.loadedMyInfoOrdersList).toMatchObject([
      '오늘',
      { status: 'arrived' },
      { _id: 'older' },
    ]);

    await month([order('1', 'arrived')], 50);
    await month([order('1', 'refunding')]);
    recordAppBackground();
    // Makes the time in the background look like one hour (3,600,000 ms) without waiting.
    setDateOffset(3_600_000);
    await handleAppForeground();
    const overtaken = OrderStore.refetchUserOrdersList();
    // Changes the status while a refresh may still be open. The final status is neither this one
    // nor the delayed 'arrived', but 'refunding' from the second response.
    OrderStore.updateOrderStatus(order('1', 'reviewed'));
    await overtaken;
    expect(statuses()[1]).toBe('1 refunding');
    // The list of all orders can be several megabytes, so a refresh must not load the list again.
    expect(await backend.requests('/orders')).toHaveLength(1);

    // Loading all orders also updates the list in "내 정보".
    await rule('/orders', { body: { status: 200, data: [order('1', 'refunded')] } });
    // Index 1 below is the first order, since the heading takes index 0.
    await OrderStore.loadUserOrdersList();
    expect(OrderStore.loadedMyInfoOrdersList[1]).toMatchObject({ status: 'refunded' });
  });
});
