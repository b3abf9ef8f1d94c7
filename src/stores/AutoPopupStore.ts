import { computed } from 'mobx';
import { byReference, createStore, extendStore, unobserved } from './createStore';
import { UserStore } from './UserStore';

/** Popups that open without a tap, the most important first. */
const popupOrder = [
  'signUpWaiting',
  'consentResult',
  'quests',
  'welcomeCoupon',
  'friendRequest',
  'firstPurchase',
  'imageSheet',
  'adSheet',
  'reviewNudge',
  'firstImpression',
] as const;
export type AutoPopupName = (typeof popupOrder)[number];

/**
 * These popups open even after the user has interacted with the screen. `consentResult` is required by law, and the
 * others concern the user personally.
 */
const mandatoryPopups: readonly AutoPopupName[] = [
  'signUpWaiting',
  'consentResult',
  'quests',
  'welcomeCoupon',
  'friendRequest',
];

const state = createStore({
  shown: byReference<AutoPopupName | undefined>(undefined),
  /** The screen on which the popup opened. Other screens hide it. */
  shownAt: unobserved(''),
  waiting: byReference<AutoPopupName[]>([]),
  /** For each popup, the only screen on which it may open. Popups without an entry may open on any screen. */
  requiredScreens: unobserved<Partial<Record<AutoPopupName, string>>>({}),
  interactionKey: byReference(''),
});

/** Changes when the user signs in. This resets `hasUserInteracted`. */
const homeKey = () => `${UserStore.userInfo._id} ${UserStore.userInfo.needsLogin}`;
/** Whether the user has interacted with the current tab's screen since it was focused. */
const hasUserInteracted = computed(() => state.interactionKey === homeKey());
const canShow = (popup: AutoPopupName) =>
  !hasUserInteracted.get() || mandatoryPopups.includes(popup);
function canShowHere(popup: AutoPopupName) {
  const { currentScreenName } = UserStore;
  return (
    canShow(popup) && (state.requiredScreens[popup] ?? currentScreenName) === currentScreenName
  );
}

function show(popup: AutoPopupName | undefined) {
  state.setShown(popup);
  state.setShownAt(UserStore.currentScreenName);
}
const isHidden = () => state.shownAt !== UserStore.currentScreenName;

/**
 * Shows popups one at a time. After the user has interacted with the screen, only mandatory popups open. This ends when
 * a tab is focused again or the user signs in.
 */
export const AutoPopupStore = extendStore(state, {
  hasUserInteracted,
  canShow,
  /** Call it when a tab is focused. */
  resetInteraction: () => state.setInteractionKey(''),
  /**
   * Shows the popup, or queues it while another popup is visible. If the other popup is hidden by another screen, the
   * new one is shown and the hidden one is queued. Ignores a popup that may not open now. `requiredScreen` is the only
   * screen on which the popup may open.
   */
  enqueue(popup: AutoPopupName, requiredScreen?: string) {
    const { shown } = state;
    state.setRequiredScreens({ ...state.requiredScreens, [popup]: requiredScreen });
    if (!canShowHere(popup) || shown === popup) return;
    if (shown && !isHidden()) return state.setWaiting([...state.waiting, popup]);
    if (shown) state.setWaiting([...state.waiting, shown]);
    show(popup);
  },
  /** Closes the popup and shows the next one. If the popup is still in the queue, only removes it. */
  close(popup: AutoPopupName) {
    if (state.shown !== popup)
      return state.setWaiting(state.waiting.filter((each) => each !== popup));
    const next = popupOrder.find((each) => state.waiting.includes(each) && canShowHere(each));
    state.setWaiting(state.waiting.filter((each) => each !== next));
    show(next);
  },
  /**
   * Call it when the user touches the screen or accepts what a popup offers. Call it before `close`, which would
   * otherwise show the next popup.
   */
  markInteraction() {
    if (hasUserInteracted.get()) return;
    state.setInteractionKey(homeKey());
    state.setWaiting(state.waiting.filter(canShow));
  },
});
