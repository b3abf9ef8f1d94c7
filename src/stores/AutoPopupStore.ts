import { computed } from 'mobx';
import { byReference, createStore, extendStore, unobserved } from './createStore';
import { UserStore } from './UserStore';

/** What comes by itself when the buyer does, the most important first. */
const order = [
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
export type AutoPopup = (typeof order)[number];

/** The law wants the consent's result, and the others are the buyer's own: they come in any case. */
const mandatoryPopups: readonly AutoPopup[] = [
  'signUpWaiting',
  'consentResult',
  'quests',
  'welcomeCoupon',
  'friendRequest',
];

const state = createStore({
  shown: byReference<AutoPopup | undefined>(undefined),
  /** The name of the screen over which it opened. Other screens hide it. */
  shownAt: unobserved(''),
  waiting: byReference<AutoPopup[]>([]),
  begunBy: byReference(''),
});

/** Whoever signs in gets a new home. */
const homeKey = () => `${UserStore.userInfo._id} ${UserStore.userInfo.needsLogin}`;
/** The buyer has touched the shop since they came to its tabs. */
const hasBegun = computed(() => state.begunBy === homeKey());
const mayCome = (greeting: AutoPopup) => !hasBegun.get() || mandatoryPopups.includes(greeting);

function show(popup: AutoPopup | undefined) {
  state.setShown(popup);
  state.setShownAt(UserStore.currentScreenName);
}
const isHidden = () => state.shownAt !== UserStore.currentScreenName;

/**
 * Greetings come one at a time, and never over a buyer who has begun to do something: then they wait until the buyer next
 * comes to the tabs.
 */
export const AutoPopupStore = extendStore(state, {
  hasBegun,
  mayCome,
  /** The buyer comes to the tabs, also from one to another. */
  arrive: () => state.setBegunBy(''),
  /** It comes at once, or after those before it. One that another screen hides lets it go first. */
  offer(greeting: AutoPopup) {
    const { shown } = state;
    if (!mayCome(greeting) || shown === greeting) return;
    if (shown && !isHidden()) return state.setWaiting([...state.waiting, greeting]);
    if (shown) state.setWaiting([...state.waiting, shown]);
    show(greeting);
  },
  /** However the buyer closed it. */
  close(greeting: AutoPopup) {
    if (state.shown !== greeting)
      return state.setWaiting(state.waiting.filter((each) => each !== greeting));
    const next = order.find((each) => state.waiting.includes(each) && mayCome(each));
    state.setWaiting(state.waiting.filter((each) => each !== next));
    show(next);
  },
  /**
   * The buyer has touched the home or what floats over it, or follows what a greeting offers: call it before that one
   * closes.
   */
  begin() {
    if (hasBegun.get()) return;
    state.setBegunBy(homeKey());
    state.setWaiting(state.waiting.filter(mayCome));
  },
});
