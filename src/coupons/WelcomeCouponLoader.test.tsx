import { act, render, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import type { UserCoupon } from '../net/records/UserCoupon';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { WelcomeCouponLoader } from './WelcomeCouponLoader';

const member = { _id: 'me', phoneNumber: '01012345678' };
const welcomedMember = { ...member, initialDynamicLinkParams: { checkedAt: '2026-05-01' } };

test.each([
  ['welcomes a member who has just signed in', true, member, true, { status: 200, data: {} }, 1],
  [
    'welcomes a member whose coupon is missing in the list',
    true,
    member,
    true,
    { status: 200, data: { _id: 'missing' } },
    1,
  ],
  ["doesn't welcome a member who gets no coupon", false, member, true, { status: 400 }, 1],
  [
    "doesn't welcome a member who signed in long ago",
    false,
    member,
    false,
    { status: 200, data: {} },
    0,
  ],
  ["doesn't welcome a member again", false, welcomedMember, true, { status: 200, data: {} }, 0],
  [
    "doesn't welcome a member whose phone number is still unknown",
    false,
    { _id: 'me' },
    true,
    { status: 200, data: {} },
    0,
  ],
])('%s', async (_label, isShown, user, isNew, response, times) => {
  const getUserWelcomeCoupon = jest.spyOn(BackendApis, 'getUserWelcomeCoupon');
  getUserWelcomeCoupon.mockResolvedValue(response as never);
  const getUserCouponGiftCoupon = jest
    .spyOn(BackendApis, 'getUserCouponGiftCoupon')
    .mockResolvedValue(undefined);
  const coupon = { _id: 'welcome', couponInfo: { discountType: 'amount', value: 2000 } };
  const coupons = { status: 200, data: [coupon] };
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue(coupons as never);
  UserStore.changeUserInfo(user);
  UserStore.setIsNewUser(isNew);
  render(<WelcomeCouponLoader />);
  await waitFor(() => expect(MainStackStore.isWelcomeCouponAwaited).toBe(false));
  for (const request of [getUserWelcomeCoupon, getUserCouponGiftCoupon])
    expect(request).toHaveBeenCalledTimes(times);
  expect(MainStackStore.showWelcomeCouponModal).toBe(isShown);
  // The next screen must not request the coupon again.
  if (times) expect(UserStore.isNewUser).toBe(false);
});

const createCoupon = (_id: string, origin: string): UserCoupon => ({
  _id,
  expiresAt: new Date(Date.now() + 60_000).toISOString(),
  couponInfo: { discountType: 'amount', value: 2000, origin },
});
const use = (_id: string) => act(() => UserStore.removeCoupon(_id, async () => {}));

test("doesn't announce a coupon that the user has used while the coupons were loading", async () => {
  const coupon = createCoupon('announced', 'welcome');
  jest
    .spyOn(BackendApis, 'getUserWelcomeCoupon')
    .mockResolvedValue({ status: 200, data: coupon } as never);
  jest.spyOn(BackendApis, 'getUserCouponGiftCoupon').mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'getUserCoupons').mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await use('announced');
    return undefined;
  });
  UserStore.changeUserInfo(member);
  UserStore.setIsNewUser(true);
  render(<WelcomeCouponLoader />);
  await waitFor(() => expect(MainStackStore.isWelcomeCouponAwaited).toBe(true));
  await waitFor(() => expect(MainStackStore.isWelcomeCouponAwaited).toBe(false));
  expect(MainStackStore.showWelcomeCouponModal).toBe(false);
});

test("doesn't announce coupons if the user has already used all of them", async () => {
  const coupon = createCoupon('announced', 'welcome');
  UserStore.setCouponsInfo([
    coupon,
    createCoupon('second', 'welcome'),
    createCoupon('older', 'attendance'),
  ]);
  MainStackStore.setWelcomeCoupon(coupon);
  MainStackStore.setShowWelcomeCouponModal(true);
  render(<WelcomeCouponLoader />);
  await use('announced');
  expect(MainStackStore.showWelcomeCouponModal).toBe(true);
  await use('second');
  expect(MainStackStore.showWelcomeCouponModal).toBe(false);
});
