/*
 * Tests the order list screen with the real order store and a faked backend. The fake answers each
 * page request with one order whose id is made of the status and the page, so the recorded calls
 * show which filter and page the screen asked for. The tests cover the team dialog, the status and
 * period filters, and the order counts.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { MyOrderListScreen } from './MyOrderListScreen';

// The cards are left out, so the tests see only the header, the tabs and the dialogs.
jest.mock('./MyOrderItem', () => ({ MyOrderItem: () => null }));
jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(true);
/**
 * Without a result, the counts stay unloaded and the tabs keep their plain labels, which is what
 * lets `press('배송중')` find them.
 */
const fetchUserOrdersCountsForMyInfo = jest
  .spyOn(BackendApis, 'fetchUserOrdersCountsForMyInfo')
  .mockResolvedValue(undefined);

/**
 * Two members meet the threshold of 2, so the team is complete and the success dialog is the one
 * to expect.
 */
const order = (_id: string) =>
  ({
    _id,
    itemInfo: { itemTitle: '아삭한 꿀사과 3kg' },
    teamDealInfo: { membersInfo: [{ userId: 'me' }, { userId: 'you' }], teamDealThreshold: 2 },
  }) as unknown as Order;
const request = jest
  .spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo')
  .mockImplementation(async ({ status, page }) => ({
    status: 200,
    data: [order(`${status} ${page}`)],
  }));
const open = (params: object) =>
  act(async () => navigationRef.navigate('MyOrderListScreen', params as never));
const press = (name: string) => act(async () => fireEvent.press(screen.getByLabelText(name)));
/**
 * Calls the list's handler directly, because no real scrolling or layout takes place in the test.
 */
const scrollToEnd = () => act(async () => screen.UNSAFE_getByType(FlatList).props.onEndReached?.());

test('shows the team dialog only once, even if the order list reloads', async () => {
  await openScreen({ Home: null, MyOrderListScreen });
  OrderStore.setFinishedLoadingUserOrders(true);
  // `preparing 1` is the id that the fake gives to the order on the first page of this status, so
  // the notified order is found as soon as that page loads.
  const params = { status: 'preparing', orderId: 'preparing 1' };
  await open(params);
  expect(screen.getByText('팀구매 성공!')).toBeTruthy();
  await press('닫기');
  await waitFor(() => expect(Boolean(screen.queryByText('팀구매 성공!'))).toBe(false));
  // Switching to another status hides the notified order, and switching back makes it reappear.
  // The dialog must stay closed through both.
  await press('배송중');
  await press('준비중');
  expect(screen.queryByText('팀구매 성공!')).toBeNull();

  await scrollToEnd();
  // The copy has the same contents but is a new object, as when the same notification is tapped
  // again. It makes the list start over from page 1.
  await open({ ...params });
  expect(screen.queryByText('팀구매 성공!')).toBeNull();
  await scrollToEnd();
  const readRequests = () => request.mock.calls.map(([{ status, page }]) => `${status} ${page}`);
  // In order: opening the list, the shipping tab, back to preparing, scrolling to page 2, opening
  // again with the copied params, and scrolling once more.
  expect(readRequests()).toEqual([
    'preparing 1',
    'shipping 1',
    'preparing 1',
    'preparing 2',
    'preparing 1',
    'preparing 2',
  ]);
  // Two pages with one order each. The reload replaced the earlier rows instead of adding to them.
  expect(OrderStore.loadedMyInfoOrdersList).toHaveLength(2);

  // A new order makes the list load again from the first page.
  request.mockClear();
  await act(async () => OrderStore.setLoadedUserOrdersList([order('new')]));
  await scrollToEnd();
  expect(readRequests()).toEqual(['preparing 1', 'preparing 2']);
});

test('a second tap on a status shows all orders again', async () => {
  request.mockClear();
  await openScreen({ MyOrderListScreen });
  OrderStore.setFinishedLoadingUserOrders(true);
  await press('배송완료');
  screen.getByRole('checkbox', { name: '배송완료', checked: true });
  screen.getByRole('checkbox', { name: '배송중', checked: false });
  await press('배송완료');
  await act(async () => fireEvent.press(screen.getByText('최근 3개월')));
  await act(async () => fireEvent.press(screen.getByText('12개월')));
  await screen.findByText('최근 12개월');
  const readRequests = request.mock.calls.map(([{ status, period }]) => `${status} ${period}`);
  // The set drops repeated requests, so the return to all orders after the second tap adds no
  // entry. The periods are in days: 91 for three months and 365 for twelve.
  expect([...new Set(readRequests)]).toEqual(['all 91', 'arrived 91', 'all 365']);
});

test('shows no order counts until they have loaded', async () => {
  await openScreen({ MyOrderListScreen });
  screen.getByLabelText('준비중');
  // Applies to the next call only. The response names just one status, and the other tabs must
  // then show 0 instead of staying without a count.
  fetchUserOrdersCountsForMyInfo.mockResolvedValueOnce({
    status: 200,
    data: [{ shipping: 2 } as never],
  });
  await act(() => OrderStore.fetchMyInfoOrderCounts());
  for (const label of ['준비중 0건', '배송중 2건', '배송완료 0건']) screen.getByLabelText(label);
});
