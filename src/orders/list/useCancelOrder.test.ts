/*
 * Checks which dialog `useCancelOrder` opens for an order and what its buttons then do. Each test
 * renders the hook, calls the function it returns and reads the arguments of the last `alert`
 * call: title, message and buttons. The dialog and navigation modules are mocked for the whole
 * file, while `BackendApis` methods are replaced only in the tests that depend on a response.
 */
import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { answerDialog } from '../../platform/pressInTest';
import { useCancelOrder } from './useCancelOrder';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));
// The hook opens no confirmation if the screen has lost focus during the coupon request, so the
// focus has to be reported as present.
jest.mock('../../navigation/useAppNavigation', () => ({
  useAppNavigation: () => ({ isFocused: () => true }),
}));

const reward = '보상을 받은 이후';
// The second row enters through an ordinary screen, so its reward can only be recognized by
// `journeyBlock`.
test.each([
  [
    'mentions the received reward for a purchase from a rewarding service',
    { enteringComponent: 'Shorts_Shop' },
    `비디오 ${reward}`,
  ],
  [
    'mentions the received reward for a product that the user found through a rewarding service',
    { enteringComponent: 'ItemScreen', journeyBlock: 'Grovio_Shop' },
    `그로비오 ${reward}`,
  ],
  [
    'mentions the refund period for other purchases',
    { enteringComponent: 'SearchScreen' },
    '카드사에 따라',
  ],
])('the cancellation dialog %s', async (_label, itemInfo, text) => {
  const order = { _id: 'order', status: 'pre-shipping', itemInfo } as unknown as Order;
  const { result } = renderHook(() => useCancelOrder(order, () => {}));
  // Awaits the promise of the returned function, since the dialog opens only after an asynchronous
  // step.
  await act(async () => result.current());
  expect(alert).toHaveBeenLastCalledWith(
    expect.any(String),
    expect.stringContaining(text),
    expect.any(Array),
  );
});

test("a double tap can't confirm the dialog that shows a new refund amount", async () => {
  // Has to come before the dialog is answered, so that the hook's pause runs on the fake clock.
  jest.useFakeTimers();
  const itemInfo = { itemTitle: '꿀사과', shippingInfo: { returnFee: 5000 } };
  const order = { _id: 'order', status: 'pre-shipping', totalPrice: 20_000, itemInfo } as Order;
  // Answers the cancellation with an order that has been shipped meanwhile. The hook takes this as
  // a changed refund and asks again.
  const response = { status: 2002, data: { order: { ...order, status: 'shipping' as const } } };
  jest.spyOn(BackendApis, 'cancelOrder').mockResolvedValue(response);
  const { result } = renderHook(() => useCancelOrder(order, () => {}));
  await act(async () => result.current());
  await answerDialog('결제 취소하기');
  // The hook pauses for 400 ms. After 300 ms only the first dialog may have opened; after another
  // 300 ms, 600 in total, the second one is there.
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(alert).toHaveBeenCalledTimes(1);
  await act(() => jest.advanceTimersByTimeAsync(300));
  // Once shipped, the order costs the return fee: 20,000 - 5,000 = 15,000.
  expect(jest.mocked(alert).mock.lastCall![1]).toContain('환불 금액 15,000원');
  jest.useRealTimers();
});

const usedAt = '2024-03-01T20:30:00Z';
// Each row holds the label, the coupon's fields, a part of the expected message and the IDs of the
// coupons that have to be deleted.
test.each([
  ['is deleted if it is unused', {}, '판매자 쿠폰이 사라져요', ['thanks']],
  [
    'is kept if it was used for an order that has arrived',
    { usedAt, itemStatus: 'arrived' },
    '카드사에',
    [],
  ],
  [
    'prevents the cancellation if it was used for an open order',
    { usedAt, itemStatus: 'pre-shipping' },
    '먼저 취소',
    [],
  ],
] as const)("when the user cancels an order, the seller's coupon %s", async (...row) => {
  const [, coupon, text, deleted] = row;
  const order = {
    _id: 'order',
    status: 'pre-shipping',
    itemInfo: { itemTitle: '꿀사과', enteringComponent: 'SearchScreen' },
    permanentMarks: { bySellerCouponId: 'thanks' },
  } as unknown as Order;
  const data = { _id: 'thanks', ...coupon };
  // The two calls report success differently: 200 for the coupon and 2000 for the cancellation.
  // The hook compares with exactly these numbers.
  jest.spyOn(BackendApis, 'getCouponInfoByOrderId').mockResolvedValue({ status: 200, data });
  const cancelOrder = jest.spyOn(BackendApis, 'cancelOrder');
  cancelOrder.mockResolvedValue({ status: 2000, data: {} });
  const deleteCoupon = jest.spyOn(BackendApis, 'deleteCoupon').mockResolvedValue(undefined);
  const { result } = renderHook(() => useCancelOrder(order, () => {}));
  await act(async () => result.current());
  expect(jest.mocked(alert).mock.lastCall![1]).toContain(text);
  // The notice about a coupon used for an open order is called without buttons. There is nothing
  // to answer then, and no cancellation may be sent.
  const [, , dialogButtons] = jest.mocked(alert).mock.lastCall!;
  if (dialogButtons) await answerDialog('결제 취소하기');
  expect(cancelOrder).toHaveBeenCalledTimes(dialogButtons ? 1 : 0);
  // Compares only the IDs; an empty list proves that the coupon was kept.
  expect(deleteCoupon.mock.calls.map(([id]) => id)).toEqual(deleted);
});

// The first object is merged into the order and overrides its status, the second becomes
// `characteristicItem`. The last two rows share the status `shipping` and differ only in the mark
// for fast delivery.
test.each<[string, object, object, string]>([
  ['is being packed', { excelDownloadedAt: 'now' }, {}, '출고가 시작된'],
  ['has been shipped', { status: 'shipping' }, {}, '배송이 시작된'],
  [
    'is a fast delivery that has been shipped',
    { status: 'shipping' },
    { isBaroArrive: true },
    '취소가 불가능합니다',
  ],
])(
  "if an order %s, explains why it can't simply be canceled",
  async (_label, more, marks, text) => {
    const itemInfo = { characteristicItem: marks };
    const order = { _id: 'order', status: 'pre-shipping', ...more, itemInfo } as unknown as Order;
    const { result } = renderHook(() => useCancelOrder(order, () => {}));
    await act(async () => result.current());
    expect(jest.mocked(alert).mock.lastCall![1]).toContain(text);
  },
);

test.each([
  ['mentions the other members of a team of two', 2, true],
  ['mentions no other members in a team of one', 1, false],
])('the cancellation dialog %s', async (_label, members, isMentioned) => {
  // Only the number of members matters to the hook, so empty objects are enough.
  const teamDealInfo = { membersInfo: Array(members).fill({}) };
  const team = { status: 'team-gathering', teamDealId: 'team', teamDealInfo };
  const order = { _id: 'order', ...team, itemInfo: {} } as unknown as Order;
  const { result } = renderHook(() => useCancelOrder(order, () => {}));
  await act(async () => result.current());
  const [, message] = jest.mocked(alert).mock.lastCall!;
  // Comparing the result of `includes` lets one assertion cover both the presence and the absence
  // of the sentence.
  expect(message!.includes('다른 팀구매 인원은 취소되지 않고')).toBe(isMentioned);
});
