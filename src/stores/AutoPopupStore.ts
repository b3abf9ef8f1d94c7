import { computed } from 'mobx';
import { byReference, createStore, extendStore, unobserved } from './createStore';
import { UserStore } from './UserStore';

/** What comes by itself when the buyer does, the most important first. */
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

/** The law wants the consent's result, and the others are the buyer's own: they come in any case. */
const mandatoryPopups: readonly AutoPopupName[] = [
  'signUpWaiting',
  'consentResult',
  'quests',
  'welcomeCoupon',
  'friendRequest',
];

const state = createStore({
  shown: byReference<AutoPopupName | undefined>(undefined),
  /** The name of the screen over which it opened. Other screens hide it. */
  shownAt: unobserved(''),
  waiting: byReference<AutoPopupName[]>([]),
  interactionKey: byReference(''),
});

/** Whoever signs in gets a new home. */
const homeKey = () => `${UserStore.userInfo._id} ${UserStore.userInfo.needsLogin}`;
/** The buyer has touched the shop since they came to its tabs. */
const hasUserInteracted = computed(() => state.interactionKey === homeKey());
const canShow = (popup: AutoPopupName) =>
  !hasUserInteracted.get() || mandatoryPopups.includes(popup);

function show(popup: AutoPopupName | undefined) {
  state.setShown(popup);
  state.setShownAt(UserStore.currentScreenName);
}
const isHidden = () => state.shownAt !== UserStore.currentScreenName;

/**
 * Popups come one at a time, and never over a buyer who has begun to do something: then they wait until the buyer next
 * comes to the tabs.
 */
export const AutoPopupStore = extendStore(state, {
  hasUserInteracted,
  canShow,
  /** The buyer comes to the tabs, also from one to another. */
  resetInteraction: () => state.setInteractionKey(''),
  /** Shows the popup now, or after the visible one. A popup that another screen hides goes back into the queue. */
  enqueue(popup: AutoPopupName) {
    const { shown } = state;
    if (!canShow(popup) || shown === popup) return;
    if (shown && !isHidden()) return state.setWaiting([...state.waiting, popup]);
    if (shown) state.setWaiting([...state.waiting, shown]);
    show(popup);
  },
  /** However the buyer closed it. */
  close(popup: AutoPopupName) {
    if (state.shown !== popup)
      return state.setWaiting(state.waiting.filter((each) => each !== popup));
    const next = popupOrder.find((each) => state.waiting.includes(each) && canShow(each));
    state.setWaiting(state.waiting.filter((each) => each !== next));
    show(next);
  },
  /**
   * The buyer has touched the home or what floats over it, or follows what a popup offers: call it before that one
   * closes.
   */
  markInteraction() {
    if (hasUserInteracted.get()) return;
    state.setInteractionKey(homeKey());
    state.setWaiting(state.waiting.filter(canShow));
  },
});
