import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { answerDialog, press } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { updateOrderInLists } from '../../stores/order/orderUpdates';
import { ArrivedItemsScreen } from '../list/ArrivedItemsScreen';
import { RefundExchangeScreen } from './RefundExchangeScreen';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const isoDay = (day: number) => `2026-03-0${day}T20:30:00Z`;
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
const order = (_id: string, more: Partial<Order>, itemInfo: object = {}) =>
  ({
    _id,
    payedAt: isoDay(1),
    preShippingTimeStamp: isoDay(2),
    selectedOption: {},
    ...more,
    itemInfo: { itemId: `item of ${_id}`, itemTitle: `상품 ${_id}`, itemImageUri: '', ...itemInfo },
  }) as Order;
const parcel = { trackingDetail: [{ level: 6, timeString: isoDay(5) }], shippingNumber: '6400' };
const targets = {
  AddOrderQuestionScreen: null,
  OrderDetailScreen: null,
  ProductDetailScreen: null,
  WriteReviewScreen: null,
};
/** Mocks one of the backend's order lists. The other list is empty. */
const mockOrders = (orders: Order[], list: 'Orders' | 'Cancels' = 'Cancels') =>
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const isFirstPage = String(address).includes(`loaded${list}Num=0`);
    return new Response(JSON.stringify({ status: 200, data: isFirstPage ? orders : [] }));
  });

const labels = [
  '주문 취소 철회',
  '반품 신청 철회',
  '주문 및 취소 상세',
  '주문 및 반품 상세',
  '판매자에게 문의하기',
  '상품 수령 확정',
  '배송 상세',
];
/** Shipped more than 14 days ago. */
const longShipping = { actualShippingTimeStamp: isoDay(3) };
const canceled = { cancelInfo: { cancelRequestedAt: isoDay(3), cancelApprovedAt: isoDay(4) } };
test.each<[string, Order, string, string[], string?]>([
  [
    'a cancellation before shipping',
    order('1', { status: 'canceling-pre-shipping' }),
    '2026-03-03 주문 완료',
    ['주문 취소 철회', '주문 및 취소 상세', '판매자에게 문의하기'],
    'pre-shipping',
  ],
  [
    "a canceled harvest, whose cancellation can't be withdrawn",
    order('2', { status: 'canceling-pre-shipping' }, { enteringComponent: 'Grovio_Harvest' }),
    '2026-03-03 주문 완료',
    ['주문 및 취소 상세', '판매자에게 문의하기'],
    'pre-shipping',
  ],
  [
    'a cancellation more than 14 days after shipping',
    order('3', { status: 'canceling-shipping', ...longShipping }),
    '2026-03-03 주문 완료',
    ['주문 취소 철회', '주문 및 취소 상세', '판매자에게 문의하기', '상품 수령 확정'],
    'shipping',
  ],
  [
    'a second cancellation more than 14 days after shipping',
    order('6', { status: 'canceling-shipping', ...longShipping, cancelLogs: [{}] }),
    '2026-03-03 주문 완료',
    ['주문 취소 철회', '주문 및 취소 상세', '판매자에게 문의하기'],
    'shipping',
  ],
  [
    'a cancellation 13 days after shipping',
    order('7', { status: 'canceling-shipping', actualShippingTimeStamp: daysAgo(13) }),
    '2026-03-03 주문 완료',
    ['주문 취소 철회', '주문 및 취소 상세', '판매자에게 문의하기'],
    'shipping',
  ],
  [
    'a returned order',
    order('4', { status: 'refunded', shippingInfo: parcel }),
    '2026-03-06 배송 완료',
    ['주문 및 반품 상세', '판매자에게 문의하기'],
    'arrived',
  ],
  [
    'an order canceled before its team was complete',
    order('5', { status: 'canceled-team-gathering', ...canceled }),
    '2026-03-04 취소 신청',
    ['주문 및 취소 상세'],
  ],
])('shows only the buttons that apply to %s', async (...row) => {
  const [, item, expectedText, texts, origin] = row;
  mockOrders([item]);
  await openScreen({ RefundExchangeScreen, ...targets });
  await screen.findByText(expectedText);
  expect(labels.filter((text) => screen.queryByText(text))).toEqual(texts);
  await press(texts.find((text) => text.endsWith('상세'))!);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'OrderDetailScreen',
    params: { orderId: item._id },
  });
  await act(async () => navigationRef.goBack());
  await press(`상품 ${item._id}`);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: `item of ${item._id}` },
  });
  if (!origin) return;
  await act(async () => navigationRef.goBack());
  await press('판매자에게 문의하기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'AddOrderQuestionScreen',
    params: { origin, orderInfo: { _id: item._id } },
  });
});

const rewarded = { isReviewEventSKU: true, reviewEventCouponValue: 2000 };
test('lists delivered orders with tracking details and review rewards', async () => {
  const orders = [
    order('new', { status: 'arrived', shippingInfo: parcel }, rewarded),
    order(
      'known',
      { status: 'arrived', checkedAt: isoDay(6) },
      { isMartItem: true, reviewEventCouponValue: 500 },
    ),
    order('said', { status: 'reviewed', shippingCheckedAt: isoDay(4) }),
  ];
  OrderStore.setLoadedUserArrivedOrdersList(orders);
  mockOrders(orders, 'Orders');
  const checkOrders = jest.spyOn(BackendApis, 'checkOrders').mockResolvedValue(undefined as never);
  await openScreen({ ArrivedItemsScreen, ...targets });
  expect(checkOrders.mock.calls).toEqual([[['new']]]);
  await screen.findByText('2026-03-06 배송 완료');
  screen.getByText(/픽업 완료$/);
  expect(screen.getAllByText('전화로 상품 문의하기')).toHaveLength(1);

  await act(async () => fireEvent.press(screen.getAllByText('배송 상세')[0]!));
  screen.getByText('송장 번호 : 6400');
  screen.getByText('2026-03-06 05:30:00');
  const close = async () => {
    fireEvent.press(screen.getByLabelText('닫기'));
    await waitFor(() => expect(Boolean(screen.queryByLabelText('닫기'))).toBe(false));
  };
  await close();
  // Without tracking events, the dialog contains the time when the tracking number was entered.
  await act(async () => fireEvent.press(screen.getAllByText('배송 상세')[1]!));
  screen.getByText('2026-03-05 05:30:00');
  await close();
  screen.getByText('구매 후기 작성하기');
  await press('후기 작성하고 2000원 쿠폰 받기 (3월 13일까지!)');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'WriteReviewScreen',
    params: { _id: 'new' },
  });
});

test.each<[string, Order['status'], string, string, string, object]>([
  [
    'a cancellation',
    'canceling-pre-shipping',
    '주문 취소 철회',
    '확인',
    '주문 취소를 철회했어요.',
    { cancelInfo: { cancelRequestedAt: isoDay(3) } },
  ],
  [
    'a return',
    'refunding',
    '반품 신청 철회',
    '철회하기',
    '반품 신청을 철회했어요.',
    { refundInfo: { refundRequestedAt: isoDay(3) } },
  ],
])('withdraws %s and announces the success', async (_label, status, text, confirm, news, more) => {
  const item = order('order', { status, ...more });
  mockOrders([item]);
  const withdrawCancelingOrder = jest
    .spyOn(OrderStore, 'withdrawCancelingOrder')
    .mockResolvedValue({ status: 200, data: 'pre-shipping' } as never);
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  await openScreen({ RefundExchangeScreen, ...targets });
  await press(text);
  expect(announce).not.toHaveBeenCalledWith(news);
  await answerDialog(confirm);
  expect(withdrawCancelingOrder).toHaveBeenCalledWith('order', isoDay(3));
  expect(announce).toHaveBeenCalledWith(news);
});

test('after a lost response, finds out that a return has been withdrawn', async () => {
  const arrived = order('order', { status: 'arrived', createdAt: daysAgo(1) });
  OrderStore.setLoadedUserArrivedOrdersList([arrived]);
  // The user has just requested the return.
  updateOrderInLists('order', { status: 'refunding' });
  mockOrders([{ ...arrived, status: 'refunding' }]);
  jest
    .spyOn(BackendApis, 'withdrawCancelingOrder')
    .mockResolvedValueOnce(undefined)
    .mockResolvedValue({ status: 400 });
  jest.spyOn(BackendApis, 'getUserOrderData').mockResolvedValue({ status: 200, data: [arrived] });
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  await openScreen({ RefundExchangeScreen, ...targets });
  await press('반품 신청 철회');
  await answerDialog('철회하기');
  await waitFor(() => expect(announce).toHaveBeenCalledWith('반품 신청을 철회했어요.'));
});

test("restores the user's place in a product trial when the user undoes the cancellation", async () => {
  const characteristicItem = { isSampleExperienceItem: true };
  mockOrders([order('order', { status: 'canceling-pre-shipping' }, { characteristicItem })]);
  jest
    .spyOn(OrderStore, 'withdrawCancelingOrder')
    .mockResolvedValue({ status: 200, data: 'pre-shipping' } as never);
  const withdrawCancelSampleExperience = jest.spyOn(BackendApis, 'withdrawCancelSampleExperience');
  await openScreen({ RefundExchangeScreen, ...targets });
  await press('주문 취소 철회');
  await answerDialog('확인');
  expect(withdrawCancelSampleExperience).toHaveBeenCalledWith('order');
});
