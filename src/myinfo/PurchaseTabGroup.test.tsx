/*
 * Checks the numbers on the tiles, the screens they open and the voucher badge. The first test
 * uses the test backend to tell a failed load from an empty list. The second fills the store and
 * mocks the APIs with a different number for each tile, so a mixed-up count would show.
 */
import { act, screen, within } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { press } from '../platform/pressInTest';
import { OrderStore } from '../stores/OrderStore';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { startSessionForTest } from '../stores/signInForTest';
import { Badge } from '../ui/pictures/Badge';
import { PurchaseTabGroup } from './PurchaseTabGroup';

const backend = testBackend();
beforeAll(setUpRequestSession);
// The spies sit on objects that the tests share, so the real functions must come back after each
// test.
afterEach(() => jest.restoreAllMocks());

const open = () => openScreen({ MyInfo: PurchaseTabGroup });

test('shows no number of orders until all orders have loaded', async () => {
  await startSessionForTest(backend);
  // The failed load leaves the list incomplete, and the order added below mustn't be shown as a
  // total of 1.
  await backend.callLocalApi('rules', { path: '/orders', status: 500 });
  await OrderStore.loadUserOrdersList();
  // A new order in the store doesn't mean that all orders have loaded.
  const newOrder = { _id: 'new', status: 'pre-shipping', itemInfo: {}, selectedOption: {} };
  OrderStore.setLoadedUserOrdersList([newOrder as Order]);
  await open();
  // Waiting for this number shows that the other counts have arrived, so the missing number for
  // orders isn't just a matter of timing.
  expect(await screen.findByLabelText('문의 0건')).toBeTruthy();
  expect(screen.getByLabelText('주문/배송')).toBeTruthy();
  screen.unmount();

  await backend.call('DELETE', '/__local/rules');
  // An empty list that has loaded completely must show 0, unlike the failed load above, which
  // shows no number.
  await backend.callLocalApi('rules', { path: '/orders', body: { status: 200, data: [] } });
  await open();
  expect(await screen.findByLabelText('주문/배송 0건')).toBeTruthy();
});

test('the tiles show numbers and open the matching screens', async () => {
  // The ids restart at '0' in each call, and `more` holds the fields that a tile's filter or count
  // looks at.
  const createRecords = (count: number, more: object = {}) =>
    Array.from({ length: count }, (_, index) => ({ _id: `${index}`, ...more }));
  const orders = (status: string, count: number) =>
    createRecords(count, { status, itemInfo: {}, selectedOption: {} }) as unknown as Order[];
  // The cast to a single API name satisfies the types of `spyOn`; the spy is still placed on the
  // function called `name`.
  const mockResponse = (name: keyof typeof BackendApis, data: unknown) =>
    jest
      .spyOn(BackendApis, name as 'getUserCoupons')
      .mockResolvedValue({ status: 200, data } as never);
  // One order waits for payment. The shipping and refunding orders make 2 active ones, and the
  // nine arrived orders must not be added to either number.
  OrderStore.setLoadedUserOrdersList([
    ...orders('pre-pay', 1),
    ...orders('shipping', 1),
    ...orders('refunding', 1),
    ...orders('arrived', 9),
  ]);
  // Keeps a refetch from replacing the orders set above.
  jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(true);
  mockResponse('getUserCoupons', createRecords(3, { couponInfo: { value: 1000 } }));
  // Four vouchers are active and far from expiry, and one is used, so the tile must show 4 instead
  // of 5.
  mockResponse('getGifticonList', [
    ...createRecords(4, { cpnStatus: 'ACTIVE', expiryDate: '2999-01-01' }),
    ...createRecords(1, { cpnStatus: 'USED' }),
  ]);
  mockResponse('loadUserReviewNum', { reviews: 5, likes: 8 });
  mockResponse('getUserQuestions', createRecords(6, { questionInfo: {} }));
  await openScreen({
    MyInfo: PurchaseTabGroup,
    CouponListScreen: null,
    MyOrderListScreen: null,
    PrePayItemsScreen: null,
    QuestionTabNavigator: null,
    TotalItemReviewScreen: null,
  });
  // Counts the badges inside the coupon tile and the voucher tile, in this order.
  const readCounts = () =>
    ['쿠폰 3건', '기프티콘 4건'].map(
      (label) => within(screen.getByLabelText(label)).UNSAFE_queryAllByType(Badge).length,
    );
  expect(readCounts()).toEqual([0, 1]);
  for (const [label, name, params] of [
    ['결제대기 1건', 'PrePayItemsScreen'],
    ['주문/배송 2건', 'MyOrderListScreen'],
    ['쿠폰 3건', 'CouponListScreen', { initialTab: '상품 쿠폰' }],
    ['기프티콘 4건', 'CouponListScreen', { initialTab: '모바일 쿠폰' }],
    ['구매후기 5건', 'TotalItemReviewScreen'],
    ['문의 6건', 'QuestionTabNavigator'],
  ] as const) {
    await press(label);
    // Coupons and vouchers open the same screen, so only `initialTab` tells them apart. Entries
    // without params are compared by name alone.
    expect(navigationRef.getCurrentRoute()).toMatchObject({ name, ...(params && { params }) });
    await act(async () => navigationRef.goBack());
  }
  // The badge for vouchers doesn't appear again on the same day.
  expect(readCounts()).toEqual([0, 0]);
});
