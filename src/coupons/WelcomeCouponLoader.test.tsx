import { render, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { WelcomeCouponLoader } from './WelcomeCouponLoader';

const member = { _id: 'me', phoneNumber: '01012345678' };
const greeted = { ...member, initialDynamicLinkParams: { checkedAt: '2026-05-01' } };

test.each([
  ['who has just joined', true, member, true, { status: 200, data: {} }, 1],
  ['who gets none', false, member, true, { status: 400 }, 1],
  ['of years', false, member, false, { status: 200, data: {} }, 0],
  ['who was welcomed before', false, greeted, true, { status: 200, data: {} }, 0],
  ['whose number is not known yet', false, { _id: 'me' }, true, { status: 200, data: {} }, 0],
])('a member %s is welcomed by a coupon: %s', async (_who, isShown, user, isNew, answer, times) => {
  const ask = jest.spyOn(BackendApis, 'getUserWelcomeCoupon');
  ask.mockResolvedValue(answer as never);
  const takeGift = jest.spyOn(BackendApis, 'getUserCouponGiftCoupon').mockResolvedValue(undefined);
  const coupon = { _id: 'welcome', couponInfo: { discountType: 'amount', value: 2000 } };
  const coupons = { status: 200, data: [coupon] };
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue(coupons as never);
  UserStore.changeUserInfo(user);
  UserStore.setIsNewUser(isNew);
  render(<WelcomeCouponLoader />);
  await waitFor(() => expect(MainStackStore.isWelcomeCouponAwaited).toBe(false));
  for (const request of [ask, takeGift]) expect(request).toHaveBeenCalledTimes(times);
  expect(MainStackStore.showWelcomeCouponModal).toBe(isShown);
  // The next screen doesn't welcome them again.
  if (times) expect(UserStore.isNewUser).toBe(false);
});
