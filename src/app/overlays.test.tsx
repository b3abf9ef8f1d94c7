/*
 * Checks when overlays appear above the screens and what happens when the user closes or answers
 * them. The tests put the MobX stores into a state directly and mock the backend calls of the
 * sign-up, so no test backend is needed. Overlay entries supply `isShown` and `props`; the
 * rendered tests read them inside an `observer`, so that a change to a store updates the screen.
 * The table at the end renders nothing and only evaluates `isShown`.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { Modal } from 'react-native';
import { updateStoresAfterSignUp } from '../auth/updateStoresAfterSignUp';
import { CheckInInvitationModal } from '../checkin/CheckInInvitationModal';
import { WelcomeCouponLoader } from '../coupons/WelcomeCouponLoader';
import { FriendRequestModal } from '../friends/FriendRequestModal';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { WindowInTest } from '../platform/WindowInTest';
import { clearPreviousUser } from '../stores/clearPreviousUser';
import { ItemStore } from '../stores/ItemStore';
import { MainStackStore } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { SignUpWaitingModal } from '../welcome/SignUpWaitingModal';
import { bottomTabOverlays, mainStackOverlays, type Overlay } from './overlays';
import { TabsFocusStore } from './TabsFocusStore';

/**
 * Renders both parts together, because the test is about their order. The friend request is always
 * mounted here, so its own props decide whether it's visible.
 */
const Overlays = observer(() => (
  <WindowInTest>
    <WelcomeCouponLoader />
    <FriendRequestModal {...mainStackOverlays.FriendRequestModal.props()} />
  </WindowInTest>
));

test("shows a friend's request only after the new member has closed the modal with the welcome coupon", async () => {
  jest.spyOn(BackendApis, 'getUserCouponGiftCoupon').mockResolvedValue(undefined);
  jest.spyOn(UserStore, 'loadUserCoupons').mockResolvedValue(undefined as never);
  jest
    .spyOn(BackendApis, 'getUserBasicInfo')
    .mockResolvedValue({ status: 200, data: { _id: 'friend', userName: '정다온' } } as never);
  // The promise's executor replaces this placeholder immediately, so the test can choose the
  // moment at which the coupon arrives.
  let resolveCoupon = (_answer: object) => {};
  jest
    .spyOn(BackendApis, 'getUserWelcomeCoupon')
    .mockReturnValue(new Promise((resolve) => (resolveCoupon = resolve)) as never);

  // The request is already waiting before the sign-up, so only the welcome coupon can hold it
  // back.
  MainStackStore.setFriendId('friend');
  render(<Overlays />);
  const consents = { push: false, marketing: false, night: false };
  await act(async () => updateStoresAfterSignUp({ phoneNumber: '01011112222' } as never, consents));
  // The coupon is still loading and its modal isn't open yet. The request must not slip into this
  // gap.
  expect(screen.queryByText('친구 요청')).toBeNull();

  await act(async () => resolveCoupon({ status: 200, data: {} }));
  await waitFor(() => expect(MainStackStore.showWelcomeCouponModal).toBe(true));
  expect(screen.queryByText('친구 요청')).toBeNull();

  await act(async () => MainStackStore.setShowWelcomeCouponModal(false));
  // `getByText` throws if the text is missing, so this line is the check itself.
  screen.getByText('친구 요청');
});

test('an invitation to the check-in names the friend who sent it', async () => {
  const { CheckInInvitationModal: overlay } = mainStackOverlays;
  // A component of its own, because `useAppNavigation` is a hook and needs the surrounding
  // navigator.
  const Page = observer(function Page() {
    const navigation = useAppNavigation();
    return overlay.isShown() && <CheckInInvitationModal {...overlay.props(navigation)} />;
  });
  MainStackStore.setCheckInInvitation({ zumivoInvitorId: '1', checkInInvitorName: '이보람' });
  MainStackStore.setShowCheckInInvitation(true);
  // The tabs are registered without content; they only serve as the destination after closing.
  await openScreen({ Page, MainBottomTabNavigator: null });
  screen.getByText('이보람님의 초대장');
  await press('로그인하고 포인트 받기');
  await waitFor(() => expect(MainStackStore.showCheckInSignUpNudge).toBe(true));
  // Shows the invitation again, so that the test can also try the other way out.
  await act(async () => MainStackStore.setShowCheckInInvitation(true));
  await press('닫기');
  await waitForScreen('MainBottomTabNavigator');
  expect(MainStackStore.showCheckInInvitation).toBe(false);
});

test('a user whose sign-up is on hold sees a notice until they close it', async () => {
  const { SignUpWaitingModal: overlay } = mainStackOverlays;
  TabsFocusStore.setAreTabsFocused(true);
  const Notice = observer(() => <SignUpWaitingModal {...overlay.props()} />);
  render(<Notice />, { wrapper: WindowInTest });
  // `queryAllByText` returns an empty list instead of throwing, so one helper can wait for the
  // notice to appear and to disappear.
  const expectNotice = (isShown: boolean) =>
    waitFor(() => expect(screen.queryAllByText('가입 대기 안내')).toHaveLength(isShown ? 1 : 0), {
      timeout: 3000,
    });
  act(() => UserStore.changeUserInfo({ _id: 'first', needsLogin: false, isLimited: true }));
  await expectNotice(true);
  // Leaving the tabs only hides the notice. It returns with the focus, because the user hasn't
  // closed it.
  act(() => TabsFocusStore.setAreTabsFocused(false));
  await expectNotice(false);
  act(() => TabsFocusStore.setAreTabsFocused(true));
  await expectNotice(true);
  // Android calls `onRequestClose` for the back button, so this closes the notice as a user would.
  await act(async () => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  await expectNotice(false);
  // Closing the notice counts only for the user who closed it, so the next user on the same phone
  // sees it again.
  act(() => {
    clearPreviousUser(UserStore.userInfo);
    UserStore.changeUserInfo({ _id: 'second' });
  });
  await expectNotice(true);
  act(() => UserStore.changeUserInfo({ isLimited: false }));
  await expectNotice(false);
});

/**
 * Returns a function, so that the store changes when the row's test runs and not while the table
 * is being built.
 */
const goToScreen = (screenName: string) => () => UserStore.setCurrentScreenName(screenName);
const withCoupons = () => UserStore.setToggles([{ newCustomerModal: true }] as never);
// Each row holds the label, the overlay, the expected visibility and the steps that set up the
// stores.
test.each<[string, Overlay, boolean, (() => void)[]]>([
  [
    'the toast shows on a product page',
    mainStackOverlays.InAppToast,
    true,
    [goToScreen('ProductDetailScreen')],
  ],
  [
    'the toast does not show at checkout',
    mainStackOverlays.InAppToast,
    false,
    [goToScreen('OrderMain')],
  ],
  [
    'the toast does not show over the short videos',
    mainStackOverlays.InAppToast,
    false,
    [goToScreen('추천'), () => UserStore.setShortsClicked(true)],
  ],
  [
    'the first quests show on the home screen',
    bottomTabOverlays.UserOnboardingFloating,
    true,
    [goToScreen('추천')],
  ],
  [
    'the first quests do not show on other tabs',
    bottomTabOverlays.UserOnboardingFloating,
    false,
    [goToScreen('식품')],
  ],
  [
    'the sign-up coupons show if they were requested',
    mainStackOverlays.SignUpCouponPackModal,
    true,
    [withCoupons, () => UserStore.setShowSignUpModal(true)],
  ],
  [
    'the sign-up coupons do not show without their feature toggle',
    mainStackOverlays.SignUpCouponPackModal,
    false,
    [() => UserStore.setShowSignUpModal(true)],
  ],
  [
    'the sign-up coupons do not show if nothing requested them',
    mainStackOverlays.SignUpCouponPackModal,
    false,
    [withCoupons],
  ],
  [
    "the farming game's reward shows in its sale",
    mainStackOverlays.GrovioPurchaseRewardIndicateButton,
    true,
    [goToScreen('WebviewScreen'), () => ItemStore.setJourneyBlock('Grovio_blackFriday')],
  ],
  [
    "the farming game's reward does not show on another page",
    mainStackOverlays.GrovioPurchaseRewardIndicateButton,
    false,
    [goToScreen('WebviewScreen'), () => ItemStore.setJourneyBlock('Grovio_other')],
  ],
])('%s', (_label, overlay, isShown, steps) => {
  // The steps run in their listed order, and `isShown` is read only after the last one.
  for (const step of steps) step();
  expect(overlay.isShown!()).toBe(isShown);
});
