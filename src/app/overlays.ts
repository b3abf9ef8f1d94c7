import type { ComponentType } from 'react';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { ItemStore } from '../stores/ItemStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { GlobalBottomSheetStore } from '../webview/GlobalBottomSheetStore';
import { MainStackStore } from './MainStackStore';
import { ReviewNudgeStore } from './ReviewNudgeStore';

export interface Overlay {
  name: string;
  /** Read while drawing: a change in a store takes effect at once. */
  isShown?: () => boolean;
  props?: (navigation: AppNavigation) => object;
  /** Nothing is drawn for an overlay whose component does not exist yet. */
  // biome-ignore lint/suspicious/noExplicitAny: each overlay has properties of its own
  load?: () => Promise<ComponentType<any>>;
}

const loadSignUpSheet = () =>
  import('../auth/SignUpNudgeBottomSheet').then((m) => m.SignUpNudgeBottomSheet);

const screensWithoutToast = [
  'TreasureHuntWeb',
  'GrovioMain',
  'PemziScreen',
  'OrderMain',
  'TenMinDealScreen',
  'FAQScreen',
  'Payment',
  'KakaoPayScreen',
  'SelfAuthenticationScreen',
  'Jolvy',
  'Drama',
  'WebScreenV2',
  'NubeloScreen',
];

/** Shown while the user is on a reward journey of that name. */
const rewardButton = (name: string, journey: string, load?: Overlay['load']): Overlay => ({
  name,
  load,
  isShown: () => ItemStore.journeyBlock?.includes(journey) ?? false,
});

/** There are two sheets for other pages, and one of them at a time. */
const webSheet = (name: string, forOutsideShop: boolean, load: Overlay['load']): Overlay => ({
  name,
  load,
  isShown: () =>
    GlobalBottomSheetStore.sheet.visible &&
    (GlobalBottomSheetStore.sheet.mode === 'naverSearch') === forOutsideShop,
});

/** What lies over the screens of the main stack, the lowest first. */
export const mainStackOverlays: Overlay[] = [
  {
    name: 'InAppToast',
    isShown: () =>
      !screensWithoutToast.includes(UserStore.currentScreenName) && !UserStore.shortsClicked,
  },
  {
    name: 'FriendRequestModal',
    props: () => ({
      showModal: MainStackStore.showFriendRequestModal,
      setShowModal: MainStackStore.setShowFriendRequestModal,
      friendId: MainStackStore.friendId,
      setFriendId: MainStackStore.setFriendId,
      showWelcomeCouponModal: MainStackStore.showWelcomeCouponModal,
    }),
  },
  {
    name: 'PersonalPageSheet',
    props: () => ({
      visible: !UserStore.closePersonalPageBottomSheet,
      onClose: () => UserStore.setClosePersonalPageBottomSheet(true),
    }),
  },
  { name: 'TextToast', load: () => import('./TextToast').then((m) => m.TextToast) },
  { name: 'CouponFloatingButton' },
  rewardButton('PemziPurchaseRewardIndicateButton', 'Pemzi'),
  rewardButton('JolvyPurchaseRewardIndicateButton', 'Jolvy'),
  rewardButton('KeshoPurchaseRewardIndicateButton', 'Kesho'),
  rewardButton('TreasureHuntPurchaseRewardIndicateButton', 'TreasureHunt'),
  {
    name: 'GrovioPurchaseRewardIndicateButton',
    load: () =>
      import('../missions/GrovioPurchaseRewardIndicateButton').then(
        (m) => m.GrovioPurchaseRewardIndicateButton,
      ),
    isShown: () =>
      UserStore.currentScreenName === 'WebviewScreen' &&
      (ItemStore.journeyBlock?.includes('Grovio_blackFriday') ?? false),
  },
  rewardButton('ShortsPurchaseRewardIndicateButton', 'Drama', () =>
    import('../missions/ShortsPurchaseRewardIndicateButton').then(
      (m) => m.ShortsPurchaseRewardIndicateButton,
    ),
  ),
  {
    name: 'CheckInInvitationModal',
    isShown: () =>
      MainStackStore.showCheckInInvitation &&
      Boolean(MainStackStore.checkInInvitation?.checkInInvitorName),
    props: (navigation) => ({
      navigation,
      visible: true,
      close: () => MainStackStore.setShowCheckInInvitation(false),
      goBackToMain: () => {
        MainStackStore.setShowCheckInInvitation(false);
        navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' });
      },
      setShowInviteOnboardingModal: MainStackStore.setShowCheckInInvitation,
      checkInInvitorName: MainStackStore.checkInInvitation?.checkInInvitorName,
      showModal: MainStackStore.showCheckInSignUpNudge,
      setShowModal: MainStackStore.setShowCheckInSignUpNudge,
      inviteInfo: MainStackStore.checkInInvitation,
    }),
  },
  {
    name: 'CheckInSignUpNudgeModal',
    isShown: () => MainStackStore.showCheckInSignUpNudge,
    props: () => ({
      showModal: true,
      setShowModal: MainStackStore.setShowCheckInSignUpNudge,
      inviteInfo: MainStackStore.checkInInvitation,
    }),
    load: () => import('../auth/CheckInSignUpNudgeModal').then((m) => m.CheckInSignUpNudgeModal),
  },
  { name: 'FirstImpressionModalHost' },
  { name: 'SignUpWaitingModal', props: () => ({ showModal: UserStore.userInfo.isLimited }) },
  {
    name: 'SignUpNudgeBottomSheet',
    isShown: () => MainStackStore.signUpNudge.visible,
    props: () => ({
      ...MainStackStore.signUpNudge,
      setShowModal: (visible: boolean) =>
        MainStackStore.setSignUpNudge({ ...MainStackStore.signUpNudge, visible }),
    }),
    load: loadSignUpSheet,
  },
  { name: 'ShortsSignUpModal', isShown: () => UserStore.showShortsSignUpModal },
  {
    name: 'PedometerSignUpNudgeModal',
    isShown: () => MainStackStore.showPedometerSignUpNudge,
    props: () => ({
      showModal: true,
      setShowModal: MainStackStore.setShowPedometerSignUpNudge,
    }),
    load: () =>
      import('../auth/PedometerSignUpNudgeModal').then((m) => m.PedometerSignUpNudgeModal),
  },
  {
    name: 'SignUpCouponPackModal',
    isShown: () =>
      UserStore.showSignUpModal && UserStore.toggles.some((toggle) => toggle.newCustomerModal),
    props: () => ({ showModal: true, origin: MainStackStore.origin }),
    load: () => import('../auth/SignUpCouponPackModal').then((m) => m.SignUpCouponPackModal),
  },
  webSheet('NaverWebViewBottomSheet', true, () =>
    import('../webview/sheet/NaverWebViewBottomSheet').then((m) => m.NaverWebViewBottomSheet),
  ),
  webSheet('GlobalWebViewBottomSheet', false, () =>
    import('../webview/sheet/GlobalWebViewBottomSheet').then((m) => m.GlobalWebViewBottomSheet),
  ),
];

/** What any screen can open over the bottom tabs. */
export const bottomTabOverlays: Overlay[] = [
  {
    name: 'ReviewNudgeModal',
    isShown: () => !UserStore.closeEvaluationModal && ReviewNudgeStore.order !== undefined,
    props: () => ({
      isCurrentScreenFocused: ReviewNudgeStore.areTabsFocused,
      recentOrders: ReviewNudgeStore.order,
    }),
  },
  {
    name: 'SignUpNudgeBottomSheet',
    isShown: () => ModalStore.loginModalState.visible,
    props: () => ({
      ...ModalStore.loginModalState,
      setShowModal: (visible: boolean) =>
        ModalStore.setLoginModalState({ ...ModalStore.loginModalState, visible }),
    }),
    load: loadSignUpSheet,
  },
  {
    name: 'OnboardingQuestBottomSheet',
    isShown: () => ModalStore.onboardingQuestModalState.visible,
    props: () => ({
      visible: true,
      isFrom: ModalStore.onboardingQuestModalState.clickRoute,
      setOnboardingModalVisible: (visible: boolean) =>
        ModalStore.setOnboardingQuestModalState({
          ...ModalStore.onboardingQuestModalState,
          visible,
        }),
    }),
  },
];
