import { act, fireEvent, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Alert } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { MyOrderItem } from './MyOrderItem';
import { statusWords } from './orderWords';

const Orders = observer(() =>
  OrderStore.loadedUserOrdersList.map((item) => <MyOrderItem item={item} key={item._id} />),
);
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

afterEach(() => jest.useRealTimers());

test('a team that did not fill in its day gets another one', async () => {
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
  const restart = jest
    .spyOn(BackendApis, 'restartEndedTeamDeal')
    .mockResolvedValue({ status: 200 } as never);
  await openScreen({ Orders });
  screen.getByText('모집 종료');
  await act(async () => fireEvent.press(screen.getByText('팀 모집 재도전하기')));
  expect(restart).toHaveBeenCalledWith('team', 'order');
  screen.getByText(/^24:00:00.* 남음/);
  screen.getByText('1명 부족해요!');
  expect(screen.queryByText('팀 모집 재도전하기')).toBeNull();
});

test.each([
  ['has arrived within thirty days opens the form', 29, 'RefundApplication'],
  ['arrived earlier opens nothing', 31, 'Orders'],
])('who sends back what %s', async (_when, days, screenName) => {
  const tell = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const trackingDetail = [
    { level: 5, timeString: hoursAgo(90 * 24) },
    { level: 6, timeString: hoursAgo(days * 24) },
  ];
  const order = {
    _id: 'order',
    status: 'arrived',
    itemInfo: { itemId: 'apple', itemTitle: '꿀사과', itemImageUri: '' },
    shippingInfo: { trackingDetail },
  } as unknown as Order;
  OrderStore.setLoadedUserOrdersList([order]);
  const categoryInfo = { largeCategoryId: 3, mediumCategoryId: 1871 };
  jest
    .spyOn(BackendApis, 'getItemCategoryInfo')
    .mockResolvedValue({ status: 200, data: { categoryInfo } } as never);
  jest.spyOn(BackendApis, 'getClaimReasons').mockResolvedValue({ status: 200, data: [] } as never);
  await openScreen({ Orders, RefundApplication: null });
  await act(async () => fireEvent.press(screen.getByText('교환/반품')));
  const { name, params } = navigationRef.getCurrentRoute()!;
  expect(name).toBe(screenName);
  expect(tell).toHaveBeenCalledTimes(name === 'Orders' ? 1 : 0);
  if (name !== 'Orders') expect(params).toMatchObject({ item: { _id: 'order' }, ...categoryInfo });
});

const at = (day: number) => `2024-03-0${day}T20:30:00Z`;
test.each<[Partial<Order>, string, string]>([
  [{ status: 'pre-shipping', isTeamDeal: true }, '상품 준비 중', '03.02(토) 팀모집 완료'],
  [{ status: 'pre-shipping' }, '상품 준비 중', '03.02(토) 결제 완료'],
  [{ status: 'pre-shipping', excelDownloadedAt: at(2) }, '배송 준비 중', '03.03(일) 출고'],
  [{ status: 'shipping' }, '배송대기', ''],
  [{ status: 'shipping', actualShippingTimeStamp: at(3) }, '배송중', '03.04(월) 배송 시작'],
])('%j reads "%s" and "%s"', (order, label, detail) => {
  const known = { preShippingTimeStamp: at(1), ...order } as Order;
  expect(statusWords(known)).toEqual({ label, detail });
});
