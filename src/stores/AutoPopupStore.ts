import { action, computed, reaction } from 'mobx';
import { dialogState } from '../platform/dialogQueue';
import { isCheckoutScreen } from './checkoutScreens';
import { byReference, createStore, extendStore } from './createStore';
import { ModalStore } from './ModalStore';
import { UserStore } from './UserStore';

/** Popups that open without a tap, the most important first. */
const popupOrder = [
  'updateOffer',
  'serviceNotice',
  'reviewDraft',
  'signUpWaiting',
  'consentResult',
  'quests',
  'welcomeCoupon',
  'expiredGift',
  'friendRequest',
  'browsingReward',
  'firstPurchase',
  'signUpCoupons',
  'imageSheet',
  'adSheet',
  'reviewNudge',
  'firstImpression',
] as const;
export type AutoPopupName = (typeof popupOrder)[number];

/**
 * These popups no longer open once the user has interacted with the screen. Don't add `consentResult`: the law requires
 * it.
 */
const optionalPopups: readonly AutoPopupName[] = [
  'firstPurchase',
  'imageSheet',
  'adSheet',
  'reviewNudge',
  'firstImpression',
];

/** Without this limit, one slow request could delay all popups until its timeout. */
const maxExpectedMs = 5000;

const state = createStore({
  shown: byReference<AutoPopupName | undefined>(undefined),
  /** The screen on which the popup opened. Other screens hide the popup. */
  shownAt: byReference(''),
  waiting: byReference<AutoPopupName[]>([]),
  /** Popups that may follow soon. Less important popups wait for them. */
  expected: byReference<AutoPopupName[]>([]),
  /** The screen on which a popup may open. Popups that aren't listed may open on any screen. */
  requiredScreens: byReference<Partial<Record<AutoPopupName, string>>>({}),
  /** An object for each visible modal, including those that the user has opened. */
  visibleModals: byReference<readonly object[]>([]),
  interactionKey: byReference(''),
});

/** A sign-in changes this key, which resets `hasUserInteracted`. */
const homeKey = () => `${UserStore.userInfo._id} ${UserStore.userInfo.needsLogin}`;
const hasUserInteracted = computed(() => state.interactionKey === homeKey());
const canShow = (popup: AutoPopupName) =>
  !hasUserInteracted.get() || !optionalPopups.includes(popup);
function canShowHere(popup: AutoPopupName) {
  const { currentScreenName } = UserStore;
  return (
    canShow(popup) && (state.requiredScreens[popup] ?? currentScreenName) === currentScreenName
  );
}

const stopExpecting = (popup: AutoPopupName) =>
  state.setExpected(state.expected.filter((each) => each !== popup));
function withdraw(popup: AutoPopupName) {
  stopExpecting(popup);
  state.setWaiting(state.waiting.filter((each) => each !== popup));
}

/** Functions that open the popups of `openInTurn`. */
const openers = new Map<AutoPopupName, () => void>();

const isAnythingOpen = computed(
  () =>
    ModalStore.isAppBlocked ||
    state.visibleModals.length > 0 ||
    dialogState.isOpen ||
    (state.shown !== undefined && state.shownAt === UserStore.currentScreenName),
);

/**
 * Returns the most important popup, or `undefined` while it is still loading, while something else is open, and during
 * checkout.
 */
function findNext(): AutoPopupName | undefined {
  if (isAnythingOpen.get() || isCheckoutScreen(UserStore.currentScreenName)) return undefined;
  const next = popupOrder.find(
    (each) => (state.waiting.includes(each) || state.expected.includes(each)) && canShowHere(each),
  );
  return next && state.waiting.includes(next) ? next : undefined;
}

/** Popups wait this long after a modal has closed, because closing a modal may open another one. */
const settleMs = 100;

/** Makes all popups wait until `settleMs` after the returned function is called. */
function trackVisibleModal() {
  const modal = {};
  state.setVisibleModals([...state.visibleModals, modal]);
  const release = () =>
    state.setVisibleModals(state.visibleModals.filter((each) => each !== modal));
  return () => void setTimeout(release, settleMs);
}

reaction(findNext, (popup) => {
  if (!popup) return;
  withdraw(popup);
  const open = openers.get(popup);
  if (open) {
    openers.delete(popup);
    // Blocks other popups until the dialog or sheet has rendered and blocks them itself.
    trackVisibleModal()();
    return open();
  }
  // Another screen hides this popup. It is shown again later.
  if (state.shown) state.setWaiting([...state.waiting, state.shown]);
  state.setShown(popup);
  state.setShownAt(UserStore.currentScreenName);
});

/**
 * Shows popups one at a time, and only while no other modal or dialog is open. During checkout, all popups wait. After
 * the user has interacted with the screen, optional popups no longer open.
 */
export const AutoPopupStore = extendStore(state, {
  hasUserInteracted,
  isAnythingOpen,
  canShow,
  /** Allows optional popups again. Call this function when a tab is focused. */
  resetInteraction: () => state.setInteractionKey(''),
  /**
   * Makes less important popups wait until this popup is enqueued or closed, or the returned function is called, but not
   * longer than `maxExpectedMs`.
   */
  expect: action((popup: AutoPopupName, requiredScreen?: string) => {
    if (state.shown !== popup && !state.waiting.includes(popup)) {
      state.setRequiredScreens({ ...state.requiredScreens, [popup]: requiredScreen });
      state.setExpected([...state.expected, popup]);
    }
    setTimeout(() => stopExpecting(popup), maxExpectedMs);
    return () => stopExpecting(popup);
  }),
  /** Shows the popup now or later. Does nothing if the popup isn't allowed at the moment. */
  enqueue: action((popup: AutoPopupName, requiredScreen?: string) => {
    withdraw(popup);
    state.setRequiredScreens({ ...state.requiredScreens, [popup]: requiredScreen });
    if (state.shown !== popup && canShowHere(popup)) state.setWaiting([...state.waiting, popup]);
  }),
  /** Calls `open` now or later. For dialogs, and for sheets that the user can also open with a tap. */
  openInTurn: action((popup: AutoPopupName, open: () => void) => {
    withdraw(popup);
    openers.set(popup, open);
    state.setWaiting([...state.waiting, popup]);
  }),
  close: action((popup: AutoPopupName) => {
    withdraw(popup);
    if (state.shown === popup) state.setShown(undefined);
  }),
  /** Blocks optional popups. Call this function before `close`, which may open the next popup. */
  markInteraction() {
    if (hasUserInteracted.get()) return;
    state.setInteractionKey(homeKey());
    state.setWaiting(state.waiting.filter(canShow));
  },
  trackVisibleModal,
});
