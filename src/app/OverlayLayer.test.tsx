import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { WindowInTest } from '../platform/WindowInTest';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { ScreenModal } from '../ui/ScreenModal';
import { openGlobalBottomSheet } from '../webview/openGlobalBottomSheet';
import { GlobalWebViewBottomSheet } from '../webview/sheet/GlobalWebViewBottomSheet';
import { NaverWebViewBottomSheet } from '../webview/sheet/NaverWebViewBottomSheet';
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

test.each(Object.entries(requests))(
  '%s opens on each screen that requests it',
  async (name, request) => {
    DeferredBundleStore.setBundle({ [name]: Window, ...pageSheets } as unknown as DeferredBundle);
    const Shop = () => (
      <>
        <Main.Navigator>
          {['MainBottomTabNavigator', 'FAQScreen', 'WebviewScreen'].map((each) => (
            <Main.Screen component={Empty} key={each} name={each} />
          ))}
        </Main.Navigator>
        <OverlayLayer overlays={{ [name]: mainStackOverlays[name as keyof Overlays] }} />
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
    const isOpen = () => screen.UNSAFE_queryByType(Modal) !== null;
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
