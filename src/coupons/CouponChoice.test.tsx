/*
 * Renders `CouponChoice` as the checkout screen and checks which coupon ends up in
 * `OrderStore.selectedCouponInfo`. `open` fills the stores before it renders, and the tests then
 * press buttons or change the stores while the screen is open. Responses of the backend are mocked
 * on `BackendApis`, and the reasons for a refusal are read from the mocked `alert`.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import type { UserCoupon } from '../net/records/UserCoupon';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { CouponChoice } from './CouponChoice';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

/**
 * Negative hours give a moment in the past.
 */
const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
const coupon = (couponTitle: string, minOrderPrice = 0): UserCoupon => ({
  _id: `id of ${couponTitle}`,
  couponInfo: { couponTitle, discountType: 'amount', value: 1000, minOrderPrice },
  expiresAt: inHours(24),
});
const coupons = [coupon('첫 쿠폰'), coupon('둘째 쿠폰')];

async function open(offered = coupons, itemInfo: object = {}, itemPrice = 20_000) {
  const entry = {
    _id: 'order',
    itemInfo: { itemId: 'apple', sellerId: 'farm', ...itemInfo },
    selectedOption: { individualPurchasePrice: 20_000 },
    quantity: 1,
  } as Order;
  UserStore.setCouponsInfo(offered);
  // The order under test comes second, so a selection for it has `orderIndex` 1 and can be told
  // apart from one for the order `other` at index 0.
  OrderStore.setCurrentUserOrdersList([{ ...entry, _id: 'other' }, entry]);
  OrderStore.setSelectedCouponInfo({});
  await openScreen({
    Checkout: () => <CouponChoice couponsInfo={offered} index={1} itemPrice={itemPrice} />,
  });
}
const selectedCoupon = () => OrderStore.selectedCouponInfo;

test('selects the coupon that was tapped last, even if the check of the first coupon takes longer', async () => {
  const getCouponInfo = jest.spyOn(BackendApis, 'getCouponInfo');
  // Replaced by the mock once the first coupon is checked. Calling it then ends that check, which
  // stays pending until the test wants it.
  let respondToFirst = () => {};
  getCouponInfo.mockImplementation(
    (id) =>
      new Promise((resolve) => {
        const respond = () => resolve({ status: 200, data: {} } as never);
        if (id === 'id of 첫 쿠폰') respondToFirst = respond;
        else respond();
      }),
  );
  await open();
  await press('쿠폰 선택하기');
  await press('첫 쿠폰');
  await press('둘째 쿠폰');
  await press('확인');
  await waitFor(() =>
    expect(selectedCoupon()).toMatchObject({
      _id: 'id of 둘째 쿠폰',
      orderId: 'order',
      orderIndex: 1,
    }),
  );
  expect(getCouponInfo.mock.calls).toEqual([['id of 첫 쿠폰'], ['id of 둘째 쿠폰']]);
  // The answer for the first coupon arrives last and must not replace the second coupon.
  await act(async () => respondToFirst());
  expect(selectedCoupon()).toMatchObject({ _id: 'id of 둘째 쿠폰' });
  await waitFor(() => expect(Boolean(screen.queryByText('확인'))).toBe(false));
  await press('쿠폰 수정하기');
  // The first radio button means no coupon.
  expect(screen.getAllByRole('radio')[1]).toBeChecked();
  await press('선택 안함');
  expect(selectedCoupon()).toEqual({});
});

// `data` is what the check of the coupon returns, and `undefined` stands for a check without a
// response. In the last row, the minimum of 20,001 won is just 1 won above the price of 20,000
// won.
test.each([
  ['has expired', { expiresAt: inHours(-1) }, 0, '사용 기간이 만료된'],
  [
    'belongs to a campaign that has ended',
    { couponInfo: { endAt: inHours(-1) } },
    0,
    '사용 기간이 만료된',
  ],
  ["can't be checked", undefined, 0, '확인하지 못했어요'],
  ['requires a higher price', {}, 20_001, '특정 금액 이상'],
])('refuses a coupon that %s, and says why', async (_label, data, minPrice, text) => {
  const getCouponInfo = jest.spyOn(BackendApis, 'getCouponInfo');
  getCouponInfo.mockResolvedValue(data && ({ status: 200, data } as never));
  await open([coupon('첫 쿠폰', minPrice)]);
  await press('쿠폰 선택하기');
  await press('첫 쿠폰');
  // The second argument of `alert` is its message. `lastCall` is undefined until the alert
  // appears, hence the `?.` while waiting.
  await waitFor(() => expect(jest.mocked(alert).mock.lastCall?.[1]).toContain(text));
  expect(selectedCoupon()).toEqual({});
});

test("selects a coupon that was just issued, even if the backend doesn't return it yet", async () => {
  // Both mocks act as if the coupon didn't exist. Only `addCoupon` tells the store that it was
  // just issued.
  jest.spyOn(BackendApis, 'getCouponInfo').mockResolvedValue({ status: 404 });
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue({ status: 200, data: [] });
  UserStore.addCoupon(coupons[0]!);
  await open();
  await press('쿠폰 선택하기');
  await press('첫 쿠폰');
  await waitFor(() => expect(selectedCoupon()).toMatchObject({ _id: 'id of 첫 쿠폰' }));
});

test("deselects a coupon that was used elsewhere or doesn't apply", async () => {
  await open();
  await act(async () =>
    OrderStore.setSelectedCouponInfo({ ...coupons[0]!, orderId: 'order', orderIndex: 1 }),
  );
  expect(selectedCoupon()).toMatchObject({ _id: 'id of 첫 쿠폰' });
  // The store now holds only the other coupon, as after a use on another device. The selection has
  // to go without a press.
  await act(async () => UserStore.setCouponsInfo([coupons[1]!]));
  expect(selectedCoupon()).toEqual({});
  expect(jest.mocked(alert).mock.lastCall![1]).toContain('이미 사용되었어요');

  // The coupon needs 20,001 won, but `open` sets the price to 20,000 won.
  const unaffordable = { ...coupon('둘째 쿠폰', 20_001), orderId: 'order', orderIndex: 1 };
  await act(async () => OrderStore.setSelectedCouponInfo(unaffordable));
  expect(selectedCoupon()).toEqual({});
  expect(jest.mocked(alert).mock.lastCall![1]).toContain('특정 금액 이상');
});

// The second product has a normal price, so only its flag can be the reason that no coupon is
// offered.
test.each([
  ['a free product', {}, 0],
  ['a product of the treasure hunt', { characteristicItem: { isTreasureHuntItem: true } }, 20_000],
])('offers no coupon for %s', async (_label, itemInfo, itemPrice) => {
  await open(coupons, itemInfo, itemPrice);
  expect(screen.queryByText('쿠폰 선택하기')).toBeNull();
});

test('shows the discount per person and the end date of a coupon for three people', async () => {
  const [first] = coupons;
  const endAt = inHours(12);
  // The discount stays at 1,000 won in the text, since `value` counts for each of the three
  // people. The campaign ends in 12 hours, before the coupon itself expires.
  const forThree = { ...first!, maxReceiverNum: 3, couponInfo: { ...first!.couponInfo, endAt } };
  await open([forThree]);
  await press('쿠폰 선택하기');
  screen.getByText('1,000원 할인');
  screen.getByText(/ 까지$/);
});

test("doesn't mark a coupon as selected if the user selected it for another product", async () => {
  await open();
  await act(async () =>
    OrderStore.setSelectedCouponInfo({ ...coupons[0]!, orderId: 'other', orderIndex: 0 }),
  );
  await press('쿠폰 선택하기');
  screen.getByText('첫 쿠폰');
  // Not even the button for no coupon is ticked, because a coupon is selected, just for another
  // order.
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
});

test('the user can select a camping coupon for a camping product', async () => {
  jest.spyOn(BackendApis, 'getCouponInfo').mockResolvedValue({ status: 200, data: {} } as never);
  // The theme contains `apple`, the product that `open` puts in the order, and its category equals
  // the one in the coupon's condition.
  const themes = [
    { themeDealLargeCategory: '캠핑', themeDealMediumCategories: [{ categoryItems: ['apple'] }] },
  ];
  jest.spyOn(BackendApis, 'getThemeDealInfos').mockResolvedValue({ data: themes } as never);
  const condition = { type: 'ThemeDeal', themeDealLargeCategory: '캠핑' } as const;
  await open([{ ...coupons[0]!, condition }]);
  await press('쿠폰 선택하기');
  await press('첫 쿠폰');
  await waitFor(() => expect(selectedCoupon()).toMatchObject({ _id: 'id of 첫 쿠폰' }));
});
