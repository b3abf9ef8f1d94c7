/*
 * Opens the cash-back history with mocked requests and orders put directly into OrderStore, then
 * walks through it as a user would. It checks the cash-back tab and its paging first, then the
 * coupon tab, and finally goes back to open an order. The steps build on each other, so their
 * order matters.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { OrderStore } from '../stores/OrderStore';
import { DailyCheckInCashBackHistoryScreen } from './DailyCheckInCashBackHistoryScreen';

/**
 * In Korea, nine hours ahead of UTC, this is already 05:00 on the next day. That is why the test
 * looks for 2026.05.02.
 */
const checkedAt = '2026-05-01T20:00:00Z';

test('lists cash back and exchanged coupons', async () => {
  const cashback = (number: number, point: number) => ({
    cashbackLog: { checkedAt, point },
    orderInfo: [
      { _id: `order ${number}`, itemInfo: { itemTitle: `사과 ${number}호` }, payedAt: checkedAt },
    ],
  });
  // 33 entries are one more than the mock's page of 32, so a second page is needed. Entry 0 is
  // negative and stands for cash back taken back after a return.
  const history = Array.from({ length: 33 }, (_, number) =>
    cashback(number, number ? 1500 : -2500),
  );
  const getCashbackHistory = jest.spyOn(BackendApis, 'getCashbackHistory');
  getCashbackHistory.mockImplementation(async (start) => ({
    status: 200,
    data: history.slice(start, start + 32),
  }));
  const coupon = (couponInfo: object) => ({
    receivedCoupons: [{ receivedAt: checkedAt, couponInfo }],
  });
  // The second coupon's origin marks it as a special one, expected to cost half its value: 1000
  // gives 500P.
  jest.spyOn(BackendApis, 'getCheckInCouponHistory').mockResolvedValue({
    status: 200,
    data: [
      coupon({ couponTitle: '출석 쿠폰', value: 3000 }),
      coupon({ couponTitle: '반값 쿠폰', value: 1000, origin: 'daily_check_in_special_1000' }),
    ] as never,
  });
  const order = (_id: string, status: string, platformSupportPrice: number) => ({
    _id,
    status,
    quantity: 2,
    totalPrice: 20_000,
    selectedOption: { platformSupportPrice },
    itemInfo: { itemTitle: '배', isCashbackItem: true },
  });
  // The first order should show 3,400, which is 1,700 times the quantity of 2.
  const orders = [order('on its way', 'shipping', -1700), order('arrived', 'shipped', -100)];
  OrderStore.setLoadedUserOrdersList(orders as never);
  await openScreen({ DailyCheckInCashBackHistoryScreen, OrderDetailScreen: null });
  await screen.findByText('- 2,500P');
  for (const text of [
    '반품으로 캐시백 회수',
    '상품명: 사과 0호',
    '(+ 3,400P)',
    '(예정 환급액: + 3,400원)',
  ])
    screen.getByText(text);
  expect(screen.getAllByText('2026.05.02').length).toBeGreaterThan(1);
  expect(screen.getAllByText('+ 1,500P').length).toBeGreaterThan(1);
  // The second call comes after the last page and must not cause a request, so just the starts 0
  // and 32 are expected.
  for (const _ of [1, 2])
    await act(async () => screen.UNSAFE_getByType(FlatList).props.onEndReached());
  expect(getCashbackHistory.mock.calls).toEqual([[0], [32]]);

  fireEvent.press(screen.getByText('쿠폰 교환 내역'));
  for (const text of ['출석 쿠폰', '- 3,000P', '반값 쿠폰', '- 500P'])
    await screen.findByText(text);
  // The screen's title has the same text as the tab, and the tab comes last.
  fireEvent.press(screen.getAllByText('캐시백 적립 내역').at(-1)!);
  // Index 0 is the order on its way, 1 is order 0 and 2 is order 1. If the arrived order were
  // listed as pending too, this would open order 0.
  await act(async () => fireEvent.press(screen.getAllByText('주문 상세 ')[2]!));
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { orderId: 'order 1' } });
});
