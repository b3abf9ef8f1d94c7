import { act, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { MyOrderItem } from './MyOrderItem';
import { describeOrderStatus } from './orderText';

const Orders = observer(() =>
  OrderStore.loadedUserOrdersList.map((item) => <MyOrderItem item={item} key={item._id} />),
);
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

const handedOver = (days: number) => ({ level: 6, timeString: hoursAgo(days * 24) });

const alertSpy = autoDismissDialogs();

afterEach(() => jest.useRealTimers());

test('the user can restart a team whose 24 hours are over', async () => {
  jest.useFakeTimers();
  OrderStore.setLoadedUserOrdersList([
    {
      _id: 'order',
      status: 'team-gathering',
      isTeamDeal: true,
      teamDealId: 'team',
      itemInfo: { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' },
      selectedOption: {},
      teamDealInfo: {
        createdAt: hoursAgo(30),
        teamDealThreshold: 3,
        membersInfo: [{ userId: 'me' }, { userId: 'you' }],
      },
    } as unknown as Order,
  ]);
  jest
    .spyOn(BackendApis, 'checkItemSoldOut')
    .mockResolvedValue({ status: 2000, data: {} as never });
  const restartEndedTeamDeal = jest
    .spyOn(BackendApis, 'restartEndedTeamDeal')
    .mockResolvedValue({ status: 200 } as never);
  await openScreen({ Orders });
  screen.getByText('모집 종료');
  await press('팀 모집 재도전하기');
  expect(restartEndedTeamDeal).toHaveBeenCalledWith('team', 'order');
  screen.getByText(/^24:00:00.* 남음/);
  screen.getByText('1명 부족해요!');
  expect(screen.queryByText('팀 모집 재도전하기')).toBeNull();

  const renewUserPurchaseFeed = jest
    .spyOn(BackendApis, 'renewUserPurchaseFeed')
    .mockResolvedValue(undefined);
  await press('닫기');
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(renewUserPurchaseFeed).toHaveBeenCalledWith('team');
  jest.setSystemTime(Date.now() + 24 * 3_600_000);
  await act(() => jest.advanceTimersByTimeAsync(200));
  screen.getByText('모집 종료');
});

test.each([
  ['opens the form up to 30 days after the delivery', [handedOver(29)], 'RefundApplication'],
  ['refuses a return more than 30 days after the delivery', [handedOver(31)], 'Orders'],
  ['opens the form if the courier has reported no delivery', [], 'RefundApplication'],
])('the return button %s', async (_label, trackingDetail, screenName) => {
  const shippingInfo = {
    trackingDetail: [{ level: 5, timeString: hoursAgo(90 * 24) }, ...trackingDetail],
    postalShippingArrivedAt: hoursAgo(90 * 24),
  };
  const order = {
    _id: 'order',
    status: 'arrived',
    itemInfo: { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' },
    shippingInfo,
  } as unknown as Order;
  OrderStore.setLoadedUserOrdersList([order]);
  const categoryInfo = { largeCategoryId: 3, mediumCategoryId: 1871 };
  jest
    .spyOn(BackendApis, 'getItemCategoryInfo')
    .mockResolvedValue({ status: 200, data: { categoryInfo } } as never);
  const reasons = { status: 200, data: [{ id: 'reason', description: '파손' }] } as never;
  jest.spyOn(BackendApis, 'getClaimReasons').mockResolvedValue(reasons);
  await openScreen({ Orders, RefundApplication: null });
  await press('교환/반품');
  const { name, params } = navigationRef.getCurrentRoute()!;
  expect(name).toBe(screenName);
  expect(alertSpy).toHaveBeenCalledTimes(name === 'Orders' ? 1 : 0);
  if (name !== 'Orders')
    expect(params).toMatchObject({
      item: { _id: 'order' },
      ...categoryInfo,
      itemRefundReasonData: [{ id: 'reason' }],
    });
});

const isoDay = (day: number) => `2024-03-0${day}T20:30:00Z`;
test.each<[string, Partial<Order>, string, string]>([
  [
    'a complete team',
    { status: 'pre-shipping', isTeamDeal: true },
    '상품 준비 중',
    '03.02(토) 팀모집 완료',
  ],
  ['a purchase without a team', { status: 'pre-shipping' }, '상품 준비 중', '03.02(토) 결제 완료'],
  [
    'an order that is being packed',
    { status: 'pre-shipping', excelDownloadedAt: isoDay(2) },
    '배송 준비 중',
    '03.03(일) 출고',
  ],
  ['an order that waits for the courier', { status: 'shipping' }, '배송대기', ''],
  [
    'an order in shipping',
    { status: 'shipping', actualShippingTimeStamp: isoDay(3) },
    '배송중',
    '03.04(월) 배송 시작',
  ],
  [
    'a canceled order',
    {
      status: 'canceled-shipping',
      cancelInfo: { cancelRequestedAt: isoDay(2), cancelApprovedAt: isoDay(3) },
    },
    '취소완료',
    '03.04(월)',
  ],
  [
    'a requested return',
    {
      status: 'refunding',
      refundInfo: { refundRequestedAt: isoDay(2), refundApprovedAt: isoDay(3) },
    },
    '반품 요청',
    '03.03(일) 환불 요청',
  ],
  [
    'a completed return',
    {
      status: 'refunded',
      refundInfo: { refundRequestedAt: isoDay(2), refundApprovedAt: isoDay(3) },
    },
    '반품 완료',
    '03.04(월) 환불 완료',
  ],
])('describes the status and the date of %s', (_label, order, label, detail) => {
  const knownOrder = { preShippingTimeStamp: isoDay(1), ...order } as Order;
  expect(describeOrderStatus(knownOrder)).toEqual({ label, detail });
});

const labels = [
  '교환/반품',
  '취소하기',
  '배송지 변경',
  '반품신청 철회',
  '문의하기',
  '배송조회',
  '배송완료',
  '전화로 상품 문의하기',
  '후기 남기기',
  '팀 구매 링크 공유하기',
  '팀 모집 재도전하기',
];
const target = {
  BodySizeInputScreen: null,
  ShippingAddress: null,
  AddOrderQuestionScreen: null,
  WriteReviewScreen: null,
};
const product = { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '', sellerId: 'farm' };
const renderOrder = async (more: object, itemInfo: object = {}) => {
  const order = {
    _id: 'order',
    selectedOption: {},
    quantity: 2,
    totalPrice: 9000,
    shippingFee: 500,
    ...more,
    itemInfo: { ...product, ...itemInfo },
  };
  OrderStore.setLoadedUserOrdersList([order as Order]);
  await openScreen({ Orders, OrderDetailScreen: null, ...target });
};
const team = (createdHoursAgo: number, isGroupPurchaseItem = false) => ({
  status: 'team-gathering',
  teamDealInfo: {
    createdAt: hoursAgo(createdHoursAgo),
    teamDealThreshold: 3,
    membersInfo: [{ userId: 'me' }],
    permanentMarks: { characteristicItem: { isGroupPurchaseItem } },
  },
});
const arrived = (days: number) => ({
  status: 'arrived',
  shippingInfo: { trackingDetail: [handedOver(days)] },
});
const mart = { isMartItem: true };
test.each<[string, object, object, string[]]>([
  [
    'whose team is still incomplete',
    team(1),
    {},
    ['취소하기', '배송지 변경', '팀 구매 링크 공유하기'],
  ],
  [
    'whose team has run out of time',
    team(30),
    {},
    ['취소하기', '배송지 변경', '팀 모집 재도전하기'],
  ],
  ['of a group purchase', team(1, true), {}, ['취소하기']],
  [
    'that is being prepared',
    { status: 'pre-shipping' },
    {},
    ['취소하기', '배송지 변경', '문의하기'],
  ],
  [
    'that a mart is preparing',
    { status: 'pre-shipping' },
    mart,
    ['취소하기', '전화로 상품 문의하기'],
  ],
  ['in shipping', { status: 'shipping' }, {}, ['취소하기', '문의하기', '배송조회']],
  ['that has arrived', arrived(60), {}, ['교환/반품', '문의하기', '배송조회', '후기 남기기']],
  ['that arrived long ago', arrived(62), {}, ['교환/반품', '문의하기', '배송완료', '후기 남기기']],
  ['that was reviewed', { status: 'reviewed' }, {}, ['교환/반품', '문의하기', '배송조회']],
  ['that was exchanged', { status: 'exchanged' }, {}, ['문의하기', '후기 남기기']],
  ['that is being returned', { status: 'refunding' }, {}, ['반품신청 철회', '문의하기']],
  ['that was canceled', { status: 'canceled-pre-shipping' }, {}, ['문의하기']],
])('shows only the buttons that apply to an order %s', async (_label, order, itemInfo, texts) => {
  await renderOrder(order, itemInfo);
  expect(labels.filter((text) => screen.queryByText(text))).toEqual(texts);
});

const shippedOrder = { excelDownloadedAt: hoursAgo(1) };
test.each<[string, string, string, object, object]>([
  [
    "the title opens the order's details",
    '꿀사과',
    'OrderDetailScreen',
    { status: 'shipping' },
    { orderId: 'order' },
  ],
  [
    "the address of an order that isn't packed yet can be changed",
    '배송지 변경',
    'ShippingAddress',
    { status: 'pre-shipping' },
    { origin: 'pre-shipping', orderId: 'order' },
  ],
  [
    "the address of a packed order can't be changed",
    '배송지 변경',
    'Orders',
    { status: 'pre-shipping', ...shippedOrder },
    {},
  ],
  [
    'the question button opens the question form',
    '문의하기',
    'AddOrderQuestionScreen',
    { status: 'shipping' },
    { origin: 'shipping', orderInfo: { _id: 'order' } },
  ],
  [
    'the review button opens the review form',
    '후기 남기기',
    'WriteReviewScreen',
    arrived(3),
    { _id: 'order', itemInfo: product },
  ],
  [
    'the review button first asks for missing body sizes for clothes',
    '후기 남기기',
    'BodySizeInputScreen',
    { ...arrived(3), categoryInfo: { largeCategoryId: 0 } },
    { _id: 'order' },
  ],
])('%s', async (_label, text, name, order, params) => {
  await renderOrder({ ...order, addressInfo: { recipient: '김주미' } });
  screen.getByText('9,500원');
  screen.getByText('2개');
  await press(text);
  const route = navigationRef.getCurrentRoute();
  expect(route?.name).toBe(name);
  if (name === 'Orders')
    expect(alertSpy.mock.lastCall![1]).toContain('배송지 변경을 할 수 없습니다');
  else expect(route?.params).toMatchObject(params);
});

test.each<[string, object, object, number, string]>([
  ['the product is sold out', {}, { soldOut: true }, 200, '품절되었습니다'],
  [
    'the product allows no restart',
    { isUnrestartableItem: true },
    {},
    200,
    '재시작이 불가능합니다',
  ],
  ['the backend refuses', {}, {}, 500, '오류가 발생했습니다'],
])("doesn't restart a team if %s", async (_label, itemInfo, data, status, text) => {
  jest.spyOn(BackendApis, 'checkItemSoldOut').mockResolvedValue({ status: 2000, data } as never);
  const restartEndedTeamDeal = jest.spyOn(BackendApis, 'restartEndedTeamDeal');
  restartEndedTeamDeal.mockResolvedValue({ status } as never);
  await renderOrder(team(30), itemInfo);
  await press('팀 모집 재도전하기');
  expect(alertSpy.mock.lastCall![1]).toContain(text);
  expect(restartEndedTeamDeal).toHaveBeenCalledTimes(status === 200 ? 0 : 1);
  screen.getByText('모집 종료');
});

test.each([
  [
    'shows the tracking number of a parcel that has just left',
    { status: 200, data: { shippingNumber: '6400' } },
    '송장 번호 : 6400',
  ],
  ["shows an error if the parcel isn't found", { status: 404 }, undefined],
])('the tracking button %s', async (_label, response, text) => {
  const getShippingInfo = jest
    .spyOn(BackendApis, 'getShippingInfo')
    .mockResolvedValue(response as never);
  await renderOrder({ status: 'shipping', payedAt: isoDay(1), shippingCheckedAt: isoDay(2) });
  await press('배송조회');
  expect(getShippingInfo).toHaveBeenCalledWith(['order']);
  if (!text) return expect(alertSpy.mock.lastCall![1]).toBe('배송 정보를 조회할 수 없습니다.');
  screen.getByText(text);
  screen.getByText('2024-03-03 05:30:00');
});
