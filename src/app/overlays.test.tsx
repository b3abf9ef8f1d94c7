import { act, render, screen } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { becomeMember } from '../auth/becomeMember';
import { NewMemberWelcome } from '../coupons/NewMemberWelcome';
import { FriendRequestModal } from '../friends/FriendRequestModal';
import { BackendApis } from '../net/BackendApis';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { mainStackOverlays } from './overlays';

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};
const Overlays = observer(() => (
  <SafeAreaProvider initialMetrics={metrics}>
    <NewMemberWelcome />
    <FriendRequestModal {...mainStackOverlays.FriendRequestModal.props()} />
  </SafeAreaProvider>
));

test("a friend's request waits until a new member's coupon has come and was read", async () => {
  jest.spyOn(BackendApis, 'getUserCouponGiftCoupon').mockResolvedValue(undefined);
  jest.spyOn(UserStore, 'loadUserCoupons').mockResolvedValue(undefined as never);
  jest
    .spyOn(BackendApis, 'getUserBasicInfo')
    .mockResolvedValue({ status: 200, data: { _id: 'friend', userName: '정다온' } } as never);
  let bringCoupon = (_answer: object) => {};
  jest
    .spyOn(BackendApis, 'getUserWelcomeCoupon')
    .mockReturnValue(new Promise((resolve) => (bringCoupon = resolve)) as never);

  MainStackStore.setFriendId('friend');
  render(<Overlays />);
  const consents = { push: false, marketing: false, night: false };
  await act(async () => becomeMember({ phoneNumber: '01011112222' } as never, consents));
  expect(screen.queryByText('친구 요청')).toBeNull();

  await act(async () => bringCoupon({ status: 200, data: {} }));
  expect(MainStackStore.showWelcomeCouponModal).toBe(true);
  expect(screen.queryByText('친구 요청')).toBeNull();

  await act(async () => MainStackStore.setShowWelcomeCouponModal(false));
  screen.getByText('친구 요청');
});
