/*
 * Drives the unpaid-order card and two order screens through real presses and checks the dialogs,
 * the navigation and `OrderStore`. Spies on `BackendApis` supply the server's replies, and the
 * mocked `alert` records dialogs so that `answerDialog` can press their buttons. Each deletion
 * case seeds the store, opens the card, presses delete, confirms, and then compares the store with
 * what the server was made to say. The payment test goes through the list screen as far as the
 * checkout or the product. The last test holds back the order request to look at the screens
 * between its start and its result.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { beginPaymentPageVisit } from '../../stores/order/pendingPaymentPageVisits';
import { OrderDetailScreen } from './OrderDetailScreen';
import { PrePayItemComponent } from './PrePayItemComponent';
import { PrePayItemsScreen } from './PrePayItemsScreen';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const order = {
  _id: 'order',
  status: 'pre-pay',
  createdAt: '2026-01-01',
  itemInfo: { itemId: 'apple', itemTitle: '꿀사과', teamPurchasePrice: 9900 },
  selectedOption: {},
} as Order;
const createScreens = (item: Order) => ({
  Screen: () => <PrePayItemComponent isFrom="test" item={item} />,
});

// Three pieces at the team price give 3 × 7,900 = 23,700. The individual price would give 29,700,
// so this also proves which of the two prices is used.
test('shows the total price of all pieces', async () => {
  const selectedOption = { individualPurchasePrice: 9900, teamPurchasePrice: 7900 };
  await openScreen(
    createScreens({ ...order, selectedOption, isTeamDeal: true, quantity: 3 }),
    'Screen',
  );
  screen.getByText(/23,700/);
});

const refusal = { status: 404 };
/**
 * Created at the moment of the test run, so its age is still below `replicaLagMs` when the
 * deletion is checked.
 */
const newOrder = { ...order, createdAt: new Date().toISOString() };
// The columns are the reply to the cancellation, the order, the orders which the server then still
// lists, and the titles of the expected dialogs in sequence.
test.each([
  ['disappears if another device has deleted it', refusal, order, [], ['주문 삭제 안내']],
  ['stays if it still exists', refusal, order, [order], ['주문 삭제 안내', '주문 취소 실패']],
  [
    'stays if a lagging replica may not know it yet',
    undefined,
    newOrder,
    [],
    ['주문 삭제 안내', ''],
  ],
])('after a failed deletion, an order %s', async (_label, response, item, fetched, titles) => {
  jest.mocked(alert).mockClear();
  // With this reply the payment check reports "not paid", which is the one result that lets the
  // deletion go on to `cancelOrder`.
  jest.spyOn(BackendApis, 'confirmPayableOrders').mockResolvedValue({ status: 404 });
  jest.spyOn(BackendApis, 'cancelOrder').mockResolvedValue(response);
  // This response never contains unpaid orders.
  jest.spyOn(BackendApis, 'getUserOrderData').mockResolvedValue({ status: 200, data: [] });
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: fetched });
  OrderStore.setLoadedUserOrdersList([item]);
  await openScreen(createScreens(item), 'Screen');
  fireEvent.press(screen.getByText('삭제하기'));
  await answerDialog('삭제하기');
  // A second dialog means that the deletion was reported as failed or uncertain, and then the
  // order has to stay in the store. With only the confirmation dialog, the list must be empty.
  expect(OrderStore.loadedUserOrdersList).toEqual(titles.length > 1 ? [item] : []);
  expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(titles);
});

const unknownOutcome = '결제 결과를 확인하지 못했어요';
// The columns are the order's id, the reply to the payment check and a text from the last dialog.
// Only the id 'visited' gets a payment page visit, so the other rows aren't stopped by the
// pending-payment check.
test.each([
  ['for which KakaoPay may have charged the user', 'visited', { status: 404 }, unknownOutcome],
  ['without a response about its payment', 'order', undefined, /^주문이 삭제되었는지/],
  [
    'that was paid on another device',
    'order',
    { status: 200, data: true },
    '이미 결제된 주문이라 삭제하지 않았어요.',
  ],
])("doesn't delete an order %s", async (_label, _id, confirmation, text) => {
  jest.mocked(alert).mockClear();
  // The spy may still hold calls from earlier cases. Without `mockClear`, those would break the
  // expectation below that nothing was cancelled.
  const cancelOrder = jest.spyOn(BackendApis, 'cancelOrder').mockClear();
  jest.spyOn(BackendApis, 'confirmPayableOrders').mockResolvedValue(confirmation);
  const paid = { ...order, _id, status: 'pre-shipping' } as const;
  jest.spyOn(BackendApis, 'getUserOrders').mockResolvedValue({ status: 200, data: [paid] });
  const unpaid = { ...order, _id };
  OrderStore.setLoadedUserOrdersList([unpaid]);
  // Has to happen before the press, because the deletion looks up pending payments first.
  if (_id === 'visited') beginPaymentPageVisit([unpaid])(false);
  await openScreen(createScreens(unpaid), 'Screen');
  fireEvent.press(screen.getByText('삭제하기'));
  await answerDialog('삭제하기');
  // The text may be the title or the message of the dialog, so every argument of the last call is
  // a candidate.
  expect(jest.mocked(alert).mock.lastCall).toContainEqual(expect.stringMatching(text));
  expect(cancelOrder).not.toHaveBeenCalled();
  // A paid order no longer appears among the unpaid ones.
  const status = text === unknownOutcome ? 'pre-pay' : 'pre-shipping';
  // The card doesn't await the refetch for an order that turns out to be paid, so the new status
  // may arrive after the dialog. The visited order stays 'pre-pay' because its deletion ends
  // before any refetch.
  await waitFor(() => expect(OrderStore.loadedUserOrdersList).toMatchObject([{ _id, status }]));
});

test('lets the user pay an order unless the product has changed', async () => {
  const unpaid = (_id: string, itemInfo: object = {}, more: object = {}) => {
    const info = { ...order.itemInfo, itemTitle: `상품 ${_id}`, ...itemInfo };
    return { ...order, _id, ...more, itemInfo: info } as Order;
  };
  // Orders 2, 3 and 4 each differ from order 1 in one respect: the price, the event-only mark or
  // the status. The list is expected to leave out all three.
  OrderStore.setLoadedUserOrdersList([
    unpaid('1'),
    unpaid('2', { teamPurchasePrice: 90 }),
    unpaid('3', { characteristicItem: { isEventOnlyItem: true } }),
    unpaid('4', {}, { status: 'arrived' }),
    unpaid('5', { enteringComponent: 'CheckInDeal', isCashbackItem: true }),
  ]);
  jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(true);
  const checkItemSoldOut = jest.spyOn(BackendApis, 'checkItemSoldOut');
  checkItemSoldOut.mockResolvedValue({ status: 2000, data: { soldOut: false } });
  jest.spyOn(BackendApis, 'getLinkReceivedInfo').mockResolvedValue(undefined as never);
  await openScreen({ PrePayItemsScreen, OrderMain: null, ProductDetailScreen: null });
  expect(screen.getAllByText(/^상품 \d$/).map(({ props }) => props.children)).toEqual([
    '상품 1',
    '상품 5',
  ]);
  // Index 1 is the second visible card, which is order 5, because orders 2 to 4 aren't listed.
  const pay = () => act(async () => fireEvent.press(screen.getAllByText('결제하기')[1]!));
  await pay();
  expect(navigationRef.getCurrentRoute()?.name).toBe('OrderMain');
  expect(OrderStore.currentUserOrdersList.map(({ _id }) => _id)).toEqual(['5']);

  // Returns to the list first, since a payment is dropped while its screen isn't focused.
  await act(async () => navigationRef.goBack());
  // A product update later than the order's creation counts as a change. The payment then ends in
  // a dialog whose button opens the product with the deal of the order.
  checkItemSoldOut.mockResolvedValue({
    status: 2000,
    data: { soldOut: false, updatedAt: '2999-01-01' },
  });
  await pay();
  await answerDialog('확인');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: {
      itemId: 'apple',
      type: 'cashbackDeal',
      enteringComponent: 'CheckInDeal',
      cashbackItem: true,
    },
  });
});

test.each([
  ['PrePayItemsScreen', { PrePayItemsScreen }, '아직 해당 내역이 없습니다.'],
  ['OrderDetailScreen', { OrderDetailScreen }, '주문을 찾을 수 없어요'],
])(
  '%s shows its empty text only after the orders have loaded',
  async (_name, screens, emptyText) => {
    // Collects the `resolve` function of each pending load, so the test decides when a load ends
    // and whether it succeeded.
    const responders: ((areLoaded: boolean) => void)[] = [];
    jest
      .spyOn(OrderStore, 'refetchUserOrdersList')
      .mockImplementation(() => new Promise((resolve) => responders.push(resolve)));
    const isEmptyTextShown = () => Boolean(screen.queryByText(emptyText));
    await openScreen(screens);
    expect(isEmptyTextShown()).toBe(false);
    // A load that ends with `false` has failed. An empty list proves nothing then, so the empty
    // text must stay hidden and a retry button appears.
    await act(async () => responders.pop()!(false));
    expect(isEmptyTextShown()).toBe(false);
    // `void` lets the test continue before the orders have loaded.
    await act(async () => void fireEvent.press(screen.getAllByText('다시 시도')[0]!));
    await act(async () => responders.pop()!(true));
    expect(isEmptyTextShown()).toBe(true);
  },
);
