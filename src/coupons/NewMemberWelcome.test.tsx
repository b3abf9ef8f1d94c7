import { render, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { NewMemberWelcome } from './NewMemberWelcome';

const member = { _id: 'me', phoneNumber: '01012345678' };
const greeted = { ...member, initialDynamicLinkParams: { checkedAt: '2026-05-01' } };

test.each([
  ['who has just joined', member, true, { status: 200, data: {} }, 1, true],
  ['who gets none', member, true, { status: 400 }, 1, false],
  ['of years', member, false, { status: 200, data: {} }, 0, false],
  ['who was welcomed before', greeted, true, { status: 200, data: {} }, 0, false],
  ['whose number is not known yet', { _id: 'me' }, true, { status: 200, data: {} }, 0, false],
])(
  'a member %s is welcomed by the coupon that came',
  async (_who, user, isNew, answer, times, isShown) => {
    const ask = jest.spyOn(BackendApis, 'getUserWelcomeCoupon');
    ask.mockResolvedValue(answer as never);
    const takeGift = jest
      .spyOn(BackendApis, 'getUserCouponGiftCoupon')
      .mockResolvedValue(undefined);
    jest.spyOn(BackendApis, 'getUserCoupons').mockResolvedValue({ status: 200, data: [] });
    UserStore.changeUserInfo(user);
    UserStore.setIsNewUser(isNew);
    render(<NewMemberWelcome />);
    await waitFor(() => expect(MainStackStore.isWelcomeCouponAwaited).toBe(false));
    for (const request of [ask, takeGift]) expect(request).toHaveBeenCalledTimes(times);
    expect(MainStackStore.showWelcomeCouponModal).toBe(isShown);
    // The next screen doesn't welcome them again.
    if (times) expect(UserStore.isNewUser).toBe(false);
  },
);
