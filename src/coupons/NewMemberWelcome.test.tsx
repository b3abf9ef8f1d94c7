import { render, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { NewMemberWelcome } from './NewMemberWelcome';

test.each([
  ['who has just joined', true, { status: 200, data: {} }, true],
  ['who gets none', true, { status: 400 }, false],
  ['of years', false, { status: 200, data: {} }, false],
])('a member %s is welcomed by the coupon that came', async (_who, isNew, answer, isShown) => {
  const ask = jest.spyOn(BackendApis, 'getUserWelcomeCoupon');
  ask.mockResolvedValue(answer as never);
  jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue({ status: 200, data: [] });
  UserStore.changeUserInfo({ _id: 'me', phoneNumber: '01012345678' });
  UserStore.setIsNewUser(isNew);
  MainStackStore.setShowWelcomeCouponModal(false);
  render(<NewMemberWelcome />);
  await waitFor(() => expect(MainStackStore.isWelcomeCouponAwaited).toBe(false));
  expect(ask).toHaveBeenCalledTimes(isNew ? 1 : 0);
  expect(MainStackStore.showWelcomeCouponModal).toBe(isShown);
});
