/*
 * Checks when the floating reminder for expiring coupons appears, and which coupon it shows on a
 * seller's page. The tests drive it through `UserStore`, which they share, and through a fake
 * clock where time has to pass.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { UserCoupon } from '../net/records/UserCoupon';
import { WindowInTest } from '../platform/WindowInTest';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';
import { CouponFloatingButton } from './CouponFloatingButton';
import { SellerCouponFloatingButton } from './SellerCouponFloatingButton';

/**
 * The hours double as the id, so coupons in one list need different hours. The expiry counts from
 * the clock at the time of the call, so fake timers have to be on before it.
 */
const couponExpiringIn = (hours: number) =>
  ({
    _id: String(hours),
    expiresAt: new Date(Date.now() + hours * 3_600_000),
    couponInfo: { discountType: 'amount', value: 1000 },
  }) as UserCoupon;
const open = () => render(<CouponFloatingButton />, { wrapper: WindowInTest });
/**
 * Returns null if the reminder is absent, so tests can check for its absence.
 */
const pill = () => screen.queryByLabelText('24시간 이내 만료 쿠폰');

test('shows the reminder only for coupons that expire within a day', async () => {
  jest.useFakeTimers();
  UserStore.setCouponsInfo([couponExpiringIn(30)]);
  await open();
  expect(pill()).toBeNull();
  // 0.001 hours are 3.6 seconds, so the four seconds below outlast this coupon and leave only the
  // one with 30 hours.
  await act(() => UserStore.setCouponsInfo([couponExpiringIn(0.001), couponExpiringIn(30)]));
  expect(pill()).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(pill()).toBeNull();
  expect(UserStore.couponsInfo).toHaveLength(1);
  jest.useRealTimers();
});

test('shows the reminder if a refetched coupon now expires within a day', async () => {
  jest.useFakeTimers();
  const coupon = couponExpiringIn(30);
  UserStore.setCouponsInfo([coupon]);
  await open();
  // Moves the clock without firing timers, so only the store update below can bring up the
  // reminder. Of the 30 hours, 20 remain.
  jest.setSystemTime(Date.now() + 10 * 3_600_000);
  await act(() => UserStore.setCouponsInfo([{ ...coupon }]));
  expect(pill()).toBeTruthy();
  jest.useRealTimers();
});

test.each([
  ['shows the reminder on the home screen', {}, true],
  ['hides the reminder at checkout', { currentScreenName: 'OrderMain' }, false],
  [
    'hides the reminder on a hosted page about beauty',
    { currentWebViewScreenUrl: 'https://shop.example/beauty/1' },
    false,
  ],
  ['hides the reminder during short videos', { shortsClicked: true }, false],
])('%s', async (_label, location, isShown) => {
  UserStore.setCouponsInfo([couponExpiringIn(1)]);
  const { currentScreenName, currentWebViewScreenUrl, shortsClicked } = {
    currentScreenName: 'Home',
    currentWebViewScreenUrl: '',
    shortsClicked: false,
    ...location,
  };
  // Sets all three values in each case, because the store keeps those of the case before.
  UserStore.setCurrentScreenName(currentScreenName);
  UserStore.setCurrentWebViewScreenUrl(currentWebViewScreenUrl);
  UserStore.setShortsClicked(shortsClicked);
  await open();
  expect(Boolean(pill())).toBe(isShown);
  if (!isShown) return;
  await act(async () => fireEvent.press(pill()!));
  screen.getByText('* 상품 결제 화면에서 이용 가능합니다.');
  // Automatic popups must not cover the list.
  expect(AutoPopupStore.hasUserInteracted).toBe(true);
});

test("on a seller's page, prefers the seller's coupon to a coupon that expires sooner", async () => {
  jest.useFakeTimers();
  UserStore.setCouponsInfo([couponExpiringIn(1)]);
  await render(<SellerCouponFloatingButton bySellerCoupons={couponExpiringIn(3)} />, {
    wrapper: WindowInTest,
  });
  screen.getByText(/^03:00:00/);
  // Without a seller's coupon, the button falls back to the user's coupon that ends in one hour.
  await screen.rerender(<SellerCouponFloatingButton />);
  screen.getByText(/^01:00:00/);
  jest.useRealTimers();
});
