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

/** These popups open even after the user has interacted with the screen. For `consentResult`, the law requires this. */
const mandatoryPopups: readonly AutoPopupName[] = [
  'signUpWaiting',
  'consentResult',
  'quests',
  'welcomeCoupon',
  'friendRequest',
];

const state = createStore({
  shown: byReference<AutoPopupName | undefined>(undefined),
  /** The screen on which the popup opened. Other screens hide the popup. */
  shownAt: unobserved(''),
  waiting: byReference<AutoPopupName[]>([]),
  /** The screen on which a popup may open. Popups that aren't listed may open on any screen. */
  requiredScreens: unobserved<Partial<Record<AutoPopupName, string>>>({}),
  interactionKey: byReference(''),
});

/** A sign-in changes this key, which resets `hasUserInteracted`. */
const homeKey = () => `${UserStore.userInfo._id} ${UserStore.userInfo.needsLogin}`;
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

/** Shows popups one at a time. After the user has interacted with the screen, only mandatory popups open. */
export const AutoPopupStore = extendStore(state, {
  hasUserInteracted,
  canShow,
  /** Allows optional popups again. Call this function when a tab is focused. */
  resetInteraction: () => state.setInteractionKey(''),
  /** Shows the popup now or after the visible popup. Does nothing if the popup isn't allowed at the moment. */
  enqueue(popup: AutoPopupName, requiredScreen?: string) {
    const { shown } = state;
    state.setRequiredScreens({ ...state.requiredScreens, [popup]: requiredScreen });
    if (!canShowHere(popup) || shown === popup) return;
    if (shown && !isHidden()) return state.setWaiting([...state.waiting, popup]);
    if (shown) state.setWaiting([...state.waiting, shown]);
    show(popup);
  },
  close(popup: AutoPopupName) {
    if (state.shown !== popup)
      return state.setWaiting(state.waiting.filter((each) => each !== popup));
    const next = popupOrder.find((each) => state.waiting.includes(each) && canShowHere(each));
    state.setWaiting(state.waiting.filter((each) => each !== next));
    show(next);
  },
  /** Blocks optional popups. Call this function before `close`, which may open the next popup. */
  markInteraction() {
    if (hasUserInteracted.get()) return;
    state.setInteractionKey(homeKey());
    state.setWaiting(state.waiting.filter(canShow));
  },
});
