/*
 * Drives the refund form through real navigation, with spies in place of the backend calls, and
 * checks the dialogs, the requests and the status left in `OrderStore`. `open` has to come first
 * in a test, because it resets the shared records and shows the form for a given order. The
 * order's status picks the form: 'shipping' leads to the cancellation form and 'arrived' to the
 * return form. Dialogs answer themselves through the `Alert` mock, which also records what they
 * said.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen, waitForScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { provideRequestSession } from '../../net/requestSession';
import { press } from '../../platform/pressInTest';
import { OrderStore } from '../../stores/OrderStore';
import { withCommas } from '../../text/withCommas';
import { RefundApplication } from './RefundApplication';

/**
 * The product and its shipping cost 12,000 + 3,000 = 15,000, which is the full refund. If the user
 * is at fault, the expected deduction is 3,000 + 5,000 = 8,000, which leaves 7,000.
 */
const order: Order = {
  _id: 'order',
  status: 'shipping',
  itemInfo: {
    itemId: 'apple',
    itemTitle: '아삭한 꿀사과 3kg',
    itemImageUri: '',
    individualPurchasePrice: 12000,
    teamPurchasePrice: 10000,
    shippingInfo: { returnFee: 5000 },
  },
  totalPrice: 12000,
  shippingFee: 3000,
};

/**
 * `open` empties this list, so a test can compare it as a whole.
 */
const alertTitles: string[] = [];
/**
 * Unlike the titles, messages pile up across tests, so assertions may only look at the last one.
 */
const messages: (string | undefined)[] = [];
// Presses the last button at once, so that a dialog never blocks a test. Dialogs without buttons,
// or whose last button has no handler, are only recorded.
jest.spyOn(Alert, 'alert').mockImplementation((title, message, buttons) => {
  alertTitles.push(title);
  messages.push(message);
  buttons?.at(-1)?.onPress?.();
});
const cancelOrder = jest.spyOn(BackendApis, 'cancelOrder');
jest.spyOn(BackendApis, 'fetchUserOrdersCountsForMyInfo').mockResolvedValue(undefined);

let userCount = 0;
async function open(item: Order, more: object = {}) {
  // Uses a new user for each form, because the app remembers a user's unanswered claims.
  const userId = String(userCount++);
  provideRequestSession({ userId: () => userId });
  alertTitles.length = 0;
  cancelOrder.mockReset();
  // The store holds the same order as the form, so that a test can see whether a claim changed its
  // status there.
  OrderStore.setLoadedUserOrdersList([item]);
  await openScreen({ MyOrderListScreen: null, RefundApplication }, 'RefundApplication', {
    item,
    ...more,
  });
}

// A row holds the label, the backend's response, the titles of the dialogs that follow the first
// notice, and the status that the store should end up with.
test.each([
  [
    "updates the order's status if the backend accepts it",
    { status: 2000 },
    [],
    'canceling-shipping',
  ],
  [
    "updates the order's status if the seller has to approve the cancellation",
    { status: 2000, data: { changedStatus: 'canceling-shipping' } },
    [],
    'canceling-shipping',
  ],
  [
    'opens the delivered orders if the parcel has already arrived',
    { status: 2001, data: { checkedStatus: 'arrived' } },
    ['주문 취소 실패'],
    'arrived',
  ],
  [
    'shows an error if the order was already refunded',
    { status: 2001, data: { checkedStatus: 'refunded' } },
    ['주문 취소 실패'],
    'shipping',
  ],
  [
    'says that the outcome is unknown if there is no response',
    undefined,
    ['주문 취소가 접수되었는지 확인하지 못했어요'],
    'shipping',
  ],
])('a cancellation request closes the form, and %s', async (_label, response, dialogs, status) => {
  await open(order);
  // No reason is selected yet, so this press only produces a notice. The check for a single
  // `cancelOrder` call below proves that nothing was sent.
  await press('신청 완료');
  expect(alertTitles).toEqual(['상품 취소 및 반품 안내']);
  await press('단순 변심');
  // A change of mind is the user's fault: 15,000 - 8,000 = 7,000.
  for (const amount of ['-8,000', '7,000']) screen.getByText(amount);
  await press('판매자로부터 품절 안내');
  // A sold-out product costs the user nothing, so the sum and the refund are the same number,
  // which therefore appears twice.
  expect(screen.getAllByText('15,000')).toHaveLength(2);
  // The second reason has to replace the first instead of being added to it.
  expect(screen.getAllByRole('radio', { checked: true })).toHaveLength(1);
  screen.getByRole('radio', { name: '판매자로부터 품절 안내', checked: true });
  fireEvent.changeText(screen.getByLabelText('상세 내용'), '전화로 들었어요.');

  // Holds the response back, so that the form can be pressed again while the request is pending.
  // The promise's executor runs immediately, so `respond` is already the real resolver before the
  // first press.
  let respond = (_response: unknown) => {};
  cancelOrder.mockReturnValue(
    new Promise((resolve) => {
      respond = resolve as typeof respond;
    }),
  );
  await press('신청 완료');
  // Submits again before the response arrives. This press must not send a second request.
  await press('신청 완료');
  await waitFor(() => expect(cancelOrder).toHaveBeenCalled());
  await act(async () => respond(response));
  await waitForScreen('MyOrderListScreen');
  expect(getScreenNames()).not.toContain('RefundApplication');
  expect(cancelOrder).toHaveBeenCalledTimes(1);
  expect(cancelOrder).toHaveBeenCalledWith(
    'order',
    expect.objectContaining({ cancelReason: '판매자로부터 품절 안내', refundAmount: 15_000 }),
  );
  expect(alertTitles.slice(1)).toEqual(dialogs);
  // The order list receives the status as a parameter here, which is how it opens on the delivered
  // orders.
  if (status === 'arrived')
    expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ status });
  expect(OrderStore.loadedUserOrdersList[0]?.status).toBe(status);
});

test('disables reasons for which the return would cost more than the product', async () => {
  // The order is now worth 2,000 + 3,000 = 5,000, less than the deduction of 8,000, so the refund
  // would be negative.
  await open({ ...order, totalPrice: 2000 });
  // The label of a disabled reason goes on with the cost of the return, hence the pattern.
  // Pressing it must select nothing, so submitting still gives the notice about a missing reason.
  await press(/^단순 변심 \(발생하는 반품 비용/);
  await press('신청 완료');
  expect(alertTitles).toEqual(['상품 취소 및 반품 안내']);
});

// The seller's path has two levels and the user's has three, so both depths of the reason tree are
// covered.
test.each([
  ['the seller', ['배송 문제', '상품이 늦게 배송됨'], 15_000],
  ['the user', ['단순 변심', '상품이 마음에 들지 않음', '필요 없어짐'], 7000],
])(
  'requests the refund shown in the form when %s is at fault',
  async (_label, reasons, refundAmount) => {
    const createRefundRequest = jest
      .spyOn(BackendApis, 'createRefundRequest')
      .mockResolvedValue(undefined);
    await open({ ...order, status: 'arrived' }, { largeCategoryId: 2, mediumCategoryId: 30 });
    for (const reason of reasons) await press(reason);
    expect(screen.getAllByText(withCommas(refundAmount)).length).toBeGreaterThan(0);
    cancelOrder.mockResolvedValueOnce({ status: 2000 });
    await press('신청 완료');
    await waitFor(() => expect(createRefundRequest).toHaveBeenCalled());
    // A path with two levels is sent with an empty third reason, the same default that the form
    // uses.
    const [refundReason, subRefundReason, subSubRefundReason = ''] = reasons;
    expect(cancelOrder.mock.lastCall![1]).toMatchObject({
      refundReason,
      subRefundReason,
      subSubRefundReason,
      refundAmount,
      largeCategoryId: 2,
    });
    // The description is the second reason even if a third was selected: '상품이 마음에 들지 않음', not '필요
    // 없어짐'.
    expect(createRefundRequest.mock.lastCall![0]).toMatchObject({
      itemId: 'apple',
      orderId: 'order',
      description: subRefundReason,
    });
  },
);

test('keeps the return form open after a refusal, so that the user can submit it again', async () => {
  await open({ ...order, status: 'arrived' });
  await press('배송 문제');
  await press('상품이 늦게 배송됨');
  // This response has neither the success status 2000 nor a `checkedStatus`, so the form reports a
  // failure and stays open.
  cancelOrder.mockResolvedValueOnce({ status: 400 });
  await press('신청 완료');
  await waitFor(() => expect(alertTitles).toEqual(['반품 및 교환신청 실패']));
  expect(navigationRef.getCurrentRoute()?.name).toBe('RefundApplication');
  cancelOrder.mockResolvedValueOnce({ status: 2000 });
  // The selection has survived the refusal, so submitting works without choosing the reasons
  // again.
  await press('신청 완료');
  await waitForScreen('MyOrderListScreen');
});

test('closes the form with a notice if the order was already exchanged', async () => {
  await open({ ...order, status: 'arrived' });
  await press('배송 문제');
  await press('상품이 늦게 배송됨');
  // The refusal doesn't tell why. That the order was exchanged can only be learned from the order
  // that `getUserOrderData` returns below.
  cancelOrder.mockResolvedValueOnce({ status: 400 });
  const exchanged: Order = { ...order, status: 'exchanged', selectedOption: {} };
  jest
    .spyOn(BackendApis, 'getUserOrderData')
    .mockResolvedValueOnce({ status: 200, data: [exchanged] });
  await press('신청 완료');
  await waitForScreen('MyOrderListScreen');
  expect(alertTitles).toEqual(['반품 및 교환 안내']);
  expect(messages.at(-1)).toContain('이미 교환이 완료된 주문');
});

test('requires the details and photos that the selected reason needs', async () => {
  // Uses the id as the description too, so that the tests can press a reason by its id.
  const reason = (id: string, parent_id: string | null, more: object = {}) => ({
    id,
    parent_id,
    is_active: true,
    description: id,
    visible_category_ids: [0],
    ...more,
  });
  const itemRefundReasonData = [
    reason('상품 문제', null),
    reason('다 깨졌어요', '상품 문제', { detail_required: true, photo_required: true }),
    reason('작아요', '상품 문제'),
  ];
  await open({ ...order, status: 'arrived' }, { itemRefundReasonData });
  const expectNotice = async (text: string) => {
    await press('신청 완료');
    expect(messages.at(-1)).toContain(text);
  };
  // A main reason alone is not enough while it has more specific reasons below it.
  await press('상품 문제');
  await expectNotice('선택하지 않은 항목');
  await press('다 깨졌어요');
  await expectNotice('상세 내용');
  fireEvent.changeText(screen.getByLabelText('상세 내용'), '세 개요.');
  await expectNotice('증빙 사진');
  const createRefundRequest = jest
    .spyOn(BackendApis, 'createRefundRequest')
    .mockResolvedValue(undefined);
  // Only the selected path sets requirements, so switching to a reason without flags lifts the
  // demand for a photo.
  await press('작아요');
  cancelOrder.mockResolvedValueOnce({ status: 2000 });
  await press('신청 완료');
  await waitFor(() => expect(createRefundRequest).toHaveBeenCalled());
  expect(createRefundRequest.mock.lastCall![0]).toMatchObject({
    reasonId: '작아요',
    description: '작아요',
  });

  // Continues with the cancellation form, where details made only of spaces count as missing.
  // Opening it also clears the earlier `cancelOrder` calls, which the last check relies on.
  await open(order);
  await press('배송 문제');
  fireEvent.changeText(screen.getByLabelText('상세 내용'), '  ');
  await expectNotice('상세 내용');
  expect(cancelOrder).not.toHaveBeenCalled();
});

// The seller is at fault, so only the received amount is deducted: 15,000 - 1,000 = 14,000.
test('reduces the refund by the amount that the user has received for sharing a team purchase', async () => {
  await open({ ...order, status: 'arrived', totalActiveLinkShareDiscountAmount: 1000 });
  await press('배송 문제');
  screen.getByText('팀구매 공유로 이미 페이백 받은 금액');
  for (const amount of ['15,000', '-1,000', '14,000']) screen.getByText(amount);
});
