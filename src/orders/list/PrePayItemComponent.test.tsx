import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../navigation/openScreen';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { visitPaymentPage } from '../../stores/order/pageVisits';
import { PrePayItemComponent } from './PrePayItemComponent';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const order = {
  _id: 'order',
  status: 'pre-pay',
  itemInfo: { itemId: 'apple', itemTitle: '꿀사과', teamPurchasePrice: 9900 },
  selectedOption: {},
} as Order;
const screenOf = (item: Order) => ({
  Screen: () => <PrePayItemComponent isFrom="test" item={item} />,
});

test.each([
  ['is gone if another phone has deleted it', [], ['주문 삭제 안내']],
  ['stays otherwise', [order], ['주문 삭제 안내', '주문 취소 실패']],
])('an order that the backend does not delete %s', async (_what, left, titles) => {
  jest.mocked(alert).mockClear();
  jest.spyOn(BackendApis, 'cancelOrder').mockResolvedValue({ status: 404 });
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: left });
  OrderStore.setLoadedUserOrdersList([order]);
  await openScreen(screenOf(order), 'Screen');
  fireEvent.press(screen.getByText('삭제하기'));
  await act(() => jest.mocked(alert).mock.lastCall![2]![1]!.onPress!());
  expect(OrderStore.loadedUserOrdersList).toEqual(left);
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(titles);
});

test("an order that KakaoPay's page may have charged for is not deleted", async () => {
  jest.mocked(alert).mockClear();
  const cancel = jest.spyOn(BackendApis, 'cancelOrder').mockClear();
  const confirmation = { status: 200, data: false };
  jest.spyOn(BackendApis, 'confirmPayableOrders').mockResolvedValue(confirmation);
  const visited = { ...order, _id: 'visited' };
  visitPaymentPage([visited])(false);
  await openScreen(screenOf(visited), 'Screen');
  fireEvent.press(screen.getByText('삭제하기'));
  await act(() => jest.mocked(alert).mock.lastCall![2]![1]!.onPress!());
  expect(jest.mocked(alert).mock.lastCall![0]).toBe('결제 결과를 확인하지 못했어요');
  expect(cancel).not.toHaveBeenCalled();
});
