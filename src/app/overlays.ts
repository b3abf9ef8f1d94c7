/*
 * Describes when an overlay is rendered, which props it gets and which store field counts as a
 * request for it. The entries keep no state of their own: `isShown` and `props` read the stores
 * when they are called, and the callbacks in `props` write back to those stores, so closing an
 * overlay usually flips the very field that made it visible. Entries without `isShown` either pass
 * their visibility as a prop or leave it to the component. `onRequest` works apart from this and
 * reports writes to a field even if `isShown` stays false.
 */
import { intercept } from 'mobx';
import { entryPointOf } from '../navigation/entryPoint';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { hasToggle } from '../stores/experiments/hasToggle';
import { ItemStore } from '../stores/ItemStore';
import { MainStackStore } from '../stores/MainStackStore';
import { ModalStore } from '../stores/ModalStore';
import { UserStore } from '../stores/UserStore';
import { GlobalBottomSheetStore } from '../webview/GlobalBottomSheetStore';
import { ReviewNudgeStore } from './ReviewNudgeStore';
import { TabsFocusStore } from './TabsFocusStore';

/** Settings of an overlay. The overlay's key below is also the name of its component in `deferredBundle.ts`. */
export interface Overlay<Props = object> {
  /** Without this function, the overlay is always rendered. */
  isShown?: () => boolean;
  /**
   * A function, so that store fields are read at each call and not once when this module loads.
   */
  props?: (navigation: AppNavigation) => Props;
  /** Calls `listener` on every request to open or close the overlay. Returns an unsubscribe function. */
  onRequest?: (listener: () => void) => () => void;
}

/**
 * Calls the listener whenever the field is set, even to the same value. A MobX reaction would ignore the same value.
 */
const onSet =
  <Store extends object>(store: Store, field: keyof Store): Overlay['onRequest'] =>
  (listener) =>
    intercept(store, field, (change) => {
      // An interceptor runs before the write, so a listener that reads the field here still sees
      // the old value. Returning `change` lets the write go through; returning null would cancel
      // it.
      listener();
      return change;
    });

type Components = typeof import('./deferredBundle');
type Overlays = {
  /**
   * A key that `deferredBundle.ts` doesn't export fails the type check, and so do props that don't
   * fit the component. `satisfies` below applies this check but keeps the exact type of each
   * entry.
   */
  [Name in keyof Components]?: Components[Name] extends (props: infer Props) => unknown
    ? Overlay<Props>
    : never;
};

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

const getTabsFocusProps = () => ({ areTabsFocused: TabsFocusStore.areTabsFocused });

/** Two sheets share `GlobalBottomSheetStore`, but only one of them is shown at a time. */
const webSheet = (isForOutsideShop: boolean): Overlay => ({
  // For a visible sheet, exactly one of the two overlays passes. With mode 'naverSearch', the
  // comparison gives true, which equals only `webSheet(true)`; any other mode gives false, which
  // equals only `webSheet(false)`.
  isShown: () =>
    GlobalBottomSheetStore.sheet.visible &&
    (GlobalBottomSheetStore.sheet.mode === 'naverSearch') === isForOutsideShop,
});

/** Overlays of the main stack, from bottom to top. */
export const mainStackOverlays = {
  AppBrowsingRewardProvider: {},
  IncomingLinks: {},
  WelcomeCouponLoader: {},
  InAppToast: {
    isShown: () =>
      !screensWithoutToast.includes(UserStore.currentScreenName) && !UserStore.shortsClicked,
  },
  FriendRequestModal: {
    onRequest: onSet(MainStackStore, 'friendId'),
    // Without `isShown`, this modal stays rendered and depends on its props. For example, if a
    // coupon is awaited while the tabs aren't focused, `showWelcomeCouponModal` is false once
    // `hasStayedSinceFriendLink()` returns true, and true otherwise.
    props: () => ({
      friendId: MainStackStore.friendId,
      setFriendId: MainStackStore.setFriendId,
      showWelcomeCouponModal:
        (MainStackStore.showWelcomeCouponModal || MainStackStore.isWelcomeCouponAwaited) &&
        // The coupon opens automatically only on the tabs. Elsewhere, the friend request of a link that the user has just
        // tapped opens at once.
        (TabsFocusStore.areTabsFocused || !MainStackStore.hasStayedSinceFriendLink()),
    }),
  },
  PersonalPageSheet: {
    onRequest: onSet(UserStore, 'closePersonalPageBottomSheet'),
    // The store field has the opposite sense of `visible`, so closing the sheet writes true.
    props: () => ({
      visible: !UserStore.closePersonalPageBottomSheet,
      onClose: () => UserStore.setClosePersonalPageBottomSheet(true),
    }),
  },
  CouponFloatingButton: {},
  ServiceRewardBadge: {
    isShown: () => entryPointOf(ItemStore.journeyBlock).service !== undefined,
    props: () => ({ label: ItemStore.journeyBlock, location: 'journey' }),
  },
  GrovioPurchaseRewardIndicateButton: {
    isShown: () =>
      UserStore.currentScreenName === 'WebviewScreen' &&
      Boolean(ItemStore.journeyBlock?.includes('Grovio_blackFriday')),
  },
  CheckInInvitationModal: {
    onRequest: onSet(MainStackStore, 'showCheckInInvitation'),
    // Needs both the flag and a non-empty inviter name, so the order in which the two arrive
    // doesn't matter. The flag alone, with no invitation yet, gives false.
    isShown: () =>
      MainStackStore.showCheckInInvitation &&
      Boolean(MainStackStore.checkInInvitation?.checkInInvitorName),
    props: (navigation) => ({
      navigation,
      visible: true,
      close: () => MainStackStore.setShowCheckInInvitation(false),
      goBackToMain: () => {
        // `isShown` doesn't depend on the current screen, so without this call the modal would
        // still be shown after the navigation.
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
  CheckInSignUpNudgeModal: {
    onRequest: onSet(MainStackStore, 'showCheckInSignUpNudge'),
    isShown: () => MainStackStore.showCheckInSignUpNudge,
    // `showModal` can be a constant, because `isShown` already reads the flag that `setShowModal`
    // changes.
    props: () => ({
      showModal: true,
      setShowModal: MainStackStore.setShowCheckInSignUpNudge,
      inviteInfo: MainStackStore.checkInInvitation,
    }),
  },
  SignUpWaitingModal: {
    props: () => ({
      showModal:
        TabsFocusStore.areTabsFocused &&
        Boolean(UserStore.userInfo.isLimited) &&
        !MainStackStore.hasReadSignUpWaiting,
      // The store remembers "has read", the reverse of "is shown": `setShowModal(false)` stores
      // true, which then keeps `showModal` false.
      setShowModal: (isShown: boolean) => MainStackStore.setHasReadSignUpWaiting(!isShown),
    }),
  },
  FirstImpressionModalHost: { props: getTabsFocusProps },
  WelcomeCouponModal: {
    onRequest: onSet(MainStackStore, 'isCouponLinkOpen'),
    props: getTabsFocusProps,
  },
  FirstPurchaseModal: {},
  SignUpNudgeBottomSheet: {
    onRequest: onSet(ModalStore, 'loginModalState'),
    isShown: () => ModalStore.loginModalState.visible,
    props: () => ({
      ...ModalStore.loginModalState,
      // The setter takes the whole state, so the other fields are copied along. They are read at
      // the time of the call, which keeps changes made since the last render.
      setShowModal: (visible: boolean) =>
        ModalStore.setLoginModalState({ ...ModalStore.loginModalState, visible }),
    }),
  },
  OnboardingQuestBottomSheet: {
    onRequest: onSet(ModalStore, 'onboardingQuestModalState'),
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
  ShortsSignUpModal: {
    onRequest: onSet(UserStore, 'showShortsSignUpModal'),
    isShown: () => UserStore.showShortsSignUpModal,
  },
  PedometerSignUpNudgeModal: {
    onRequest: onSet(MainStackStore, 'showPedometerSignUpNudge'),
    isShown: () => MainStackStore.showPedometerSignUpNudge,
    props: () => ({
      showModal: true,
      setShowModal: MainStackStore.setShowPedometerSignUpNudge,
    }),
  },
  SignUpCouponPackModal: {
    onRequest: onSet(UserStore, 'showSignUpModal'),
    // Setting `showSignUpModal` notifies the `onRequest` listener even if the user isn't a guest
    // or the toggle is off, and the modal then stays hidden.
    isShown: () =>
      Boolean(UserStore.isGuest) && UserStore.showSignUpModal && hasToggle('newCustomerModal'),
    props: () => ({ showModal: true, origin: MainStackStore.origin }),
  },
  NaverWebViewBottomSheet: webSheet(true),
  GlobalWebViewBottomSheet: webSheet(false),
} satisfies Overlays;

/** Overlays of the tabs. A screen that opens on top of the tabs also covers these overlays. */
export const bottomTabOverlays = {
  AdBottomSheet: {},
  GreetingBannerSheet: {},
  UserOnboardingFloating: { isShown: () => UserStore.currentScreenName === '추천' },
  ReviewNudgeModal: {
    isShown: () => !UserStore.closeEvaluationModal && ReviewNudgeStore.order !== undefined,
    // `order!` relies on `isShown`, which is false while there is no order. Call `props` only
    // after that check.
    props: () => ({
      isCurrentScreenFocused: TabsFocusStore.areTabsFocused,
      recentOrders: ReviewNudgeStore.order!,
    }),
  },
} satisfies Overlays;
