import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Alert, Modal } from 'react-native';
import { CheckInSignUpNudgeModal } from '../auth/CheckInSignUpNudgeModal';
import { PedometerSignUpNudgeModal } from '../auth/PedometerSignUpNudgeModal';
import { SignUpCouponPackModal } from '../auth/SignUpCouponPackModal';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { FriendRequestModal } from '../friends/FriendRequestModal';
import { offerSignUp } from '../links/linkActions';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { WindowInTest } from '../platform/WindowInTest';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ScreenModal } from '../ui/modals/ScreenModal';
import { openGlobalBottomSheet } from '../webview/openGlobalBottomSheet';
import { GlobalWebViewBottomSheet } from '../webview/sheet/GlobalWebViewBottomSheet';
import { NaverWebViewBottomSheet } from '../webview/sheet/NaverWebViewBottomSheet';
import { ShortsSignUpModal } from '../welcome/ShortsSignUpModal';
import { WelcomeCouponModal } from '../welcome/WelcomeCouponModal';
import { type DeferredBundle, DeferredBundleStore } from './DeferredBundleStore';
import { OverlayLayer } from './OverlayLayer';
import { mainStackOverlays } from './overlays';

type Overlays = typeof mainStackOverlays;
type NeverRequested =
  | 'AppBrowsingRewardProvider'
  | 'IncomingLinks'
  | 'WelcomeCouponLoader'
  | 'InAppToast'
  | 'CouponFloatingButton'
  | 'ServiceRewardBadge'
  | 'GrovioPurchaseRewardIndicateButton'
  | 'SignUpWaitingModal'
  | 'FirstImpressionModalHost'
  | 'WelcomeCouponModal'
  | 'FirstPurchaseModal';

const requests: Record<Exclude<keyof Overlays, NeverRequested>, () => void> = {
  FriendRequestModal: () => MainStackStore.setFriendId('friend'),
  PersonalPageSheet: () => UserStore.setClosePersonalPageBottomSheet(false),
  CheckInInvitationModal: () => {
    MainStackStore.setCheckInInvitation({ checkInInvitorName: '이보람' });
    MainStackStore.setShowCheckInInvitation(true);
  },
  CheckInSignUpNudgeModal: () => MainStackStore.setShowCheckInSignUpNudge(true),
  SignUpNudgeBottomSheet: () => ModalStore.setLoginModalState({ visible: true }),
  OnboardingQuestBottomSheet: () =>
    ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute: '' }),
  ShortsSignUpModal: () => UserStore.setShowShortsSignUpModal(true),
  PedometerSignUpNudgeModal: () => MainStackStore.setShowPedometerSignUpNudge(true),
  SignUpCouponPackModal: () => {
    UserStore.setToggles([{ newCustomerModal: true }] as never);
    UserStore.setShowSignUpModal(true);
  },
  NaverWebViewBottomSheet: () => openGlobalBottomSheet({ mode: 'naverSearch' }),
  GlobalWebViewBottomSheet: () => openGlobalBottomSheet({}),
};

/** Replaces the real modals, whose content would send requests. */
const Window = ({ visible = true, friendId }: { visible?: boolean; friendId?: string }) =>
  visible && friendId !== '' && <ScreenModal />;
const pageSheets = { NaverWebViewBottomSheet, GlobalWebViewBottomSheet };

const Root = createNativeStackNavigator();
const Main = createNativeStackNavigator();
const Empty = () => null;

const isOpen = () => screen.UNSAFE_queryByType(Modal) !== null;
const waitForClosingAnimation = () => act(() => new Promise((resolve) => setTimeout(resolve, 400)));

function renderOverlay(name: keyof Overlays, components: object) {
  DeferredBundleStore.setBundle(components as DeferredBundle);
  const Shop = () => (
    <>
      <Main.Navigator>
        {['MainBottomTabNavigator', 'FAQScreen', 'WebviewScreen'].map((each) => (
          <Main.Screen component={Empty} key={each} name={each} />
        ))}
      </Main.Navigator>
      <OverlayLayer overlays={{ [name]: mainStackOverlays[name] }} />
    </>
  );
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={Shop} name="MainStackNavigator" />
      </Root.Navigator>
    </NavigationContainer>,
    { wrapper: WindowInTest },
  );
}

test.each(Object.entries(requests))(
  '%s opens on each screen that requests it',
  async (name, request) => {
    renderOverlay(name as keyof Overlays, { [name]: Window, ...pageSheets });
    expect(isOpen()).toBe(false);
    await act(async () => request());
    expect(isOpen()).toBe(true);
    for (const next of ['FAQScreen', 'WebviewScreen'] as const) {
      await act(async () => mainStack.push(next));
      expect(isOpen()).toBe(false);
      await act(async () => request());
      expect(isOpen()).toBe(true);
    }
  },
);

const sheetsForGuests = {
  CheckInSignUpNudgeModal,
  PedometerSignUpNudgeModal,
  ShortsSignUpModal,
  SignUpCouponPackModal,
  SignUpNudgeBottomSheet,
};
test.each(Object.keys(sheetsForGuests) as (keyof typeof sheetsForGuests)[])(
  '%s does not return after the guest has signed in on another screen',
  async (name) => {
    jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
    renderOverlay(name, sheetsForGuests);
    UserStore.changeUserInfo({ needsLogin: true });
    await act(async () => requests[name]());
    await act(async () => mainStack.push('FAQScreen'));
    await act(async () => mainStack.pop(1));
    expect(isOpen()).toBe(true);
    await act(async () => mainStack.push('FAQScreen'));
    await act(async () => UserStore.changeUserInfo({ needsLogin: false }));
    await act(async () => mainStack.pop(1));
    expect(isOpen()).toBe(false);
  },
);

test('a tapped link opens its sheet on top of other sheets, and the sheet stays on its screen', async () => {
  renderOverlay('SignUpNudgeBottomSheet', { SignUpNudgeBottomSheet: Window });
  AutoPopupStore.trackVisibleModal();
  await act(async () => offerSignUp('NonSignUpLokri'));
  expect(isOpen()).toBe(true);
  await act(async () => mainStack.push('FAQScreen'));
  expect(isOpen()).toBe(false);
});

test('the coupon of a tapped link opens on each screen', async () => {
  jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
  renderOverlay('WelcomeCouponModal', { WelcomeCouponModal });
  for (const next of ['FAQScreen', 'WebviewScreen'] as const) {
    await act(async () => mainStack.push(next));
    expect(isOpen()).toBe(false);
    await act(async () => {
      MainStackStore.setShowWelcomeCouponModal(true);
      MainStackStore.setIsCouponLinkOpen(true);
    });
    await waitFor(() => expect(isOpen()).toBe(true));
  }
});

test('the sheet of a tapped link opens after the user has answered an open dialog', async () => {
  const dialogSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  renderOverlay('SignUpNudgeBottomSheet', { SignUpNudgeBottomSheet: Window });
  alert('주문을 취소할까요?');
  await act(async () => offerSignUp('NonSignUpLokri'));
  expect(isOpen()).toBe(false);
  await act(async () => dialogSpy.mock.lastCall![2]![0]!.onPress!());
  expect(isOpen()).toBe(true);
});

test('a sheet closes if a link closes its screen, but not if the screen closes itself', async () => {
  renderOverlay('PedometerSignUpNudgeModal', { PedometerSignUpNudgeModal });
  const openSheetOnNewScreen = () =>
    act(async () => {
      mainStack.push('FAQScreen');
      MainStackStore.setShowPedometerSignUpNudge(true);
    });
  await openSheetOnNewScreen();
  await act(async () => mainStack.clear());
  await waitFor(() => expect(isOpen()).toBe(false));
  expect(MainStackStore.showPedometerSignUpNudge).toBe(false);

  await openSheetOnNewScreen();
  await act(async () => navigationRef.goBack());
  expect(isOpen()).toBe(true);
});

test('a link that closes the screen of a sheet can open the sheet again', async () => {
  jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
  renderOverlay('SignUpNudgeBottomSheet', { SignUpNudgeBottomSheet });
  UserStore.changeUserInfo({ needsLogin: true });
  await act(async () => {
    mainStack.push('FAQScreen');
    offerSignUp('NonSignUpLokri');
  });
  await act(async () => {
    mainStack.clear();
    offerSignUp('NonSignUpUserCoupon');
  });
  await waitForClosingAnimation();
  expect(isOpen()).toBe(true);
});

test('a friend request waits for an answer, also if a link closes its screen', async () => {
  jest
    .spyOn(BackendApis, 'getUserBasicInfo')
    .mockResolvedValue({ status: 200, data: { _id: 'friend', userName: '정다온' } } as never);
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  renderOverlay('FriendRequestModal', { FriendRequestModal });
  await act(async () => {
    mainStack.push('FAQScreen');
    requests.FriendRequestModal();
  });
  await waitFor(() => expect(isOpen()).toBe(true));
  await act(async () => mainStack.clear());
  await waitForClosingAnimation();
  expect(isOpen()).toBe(true);
});
