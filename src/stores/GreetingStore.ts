import { byReference, createStore, extendStore } from './createStore';

/** What may greet the buyer on the first home screen, the most important first. */
const order = ['imageSheet', 'adSheet', 'reviewNudge', 'firstImpression'] as const;
export type Greeting = (typeof order)[number];

const state = createStore({
  shown: byReference<Greeting | undefined>(undefined),
  waiting: byReference<Greeting[]>([]),
  /** The buyer has touched the home since the shop opened. */
  hasBegun: byReference(false),
});

/** Greetings come one at a time, and never over a buyer who has begun to do something. */
export const GreetingStore = extendStore(state, {
  /** Answers whether the greeting may still come: at once, or after those before it. */
  offer(greeting: Greeting): boolean {
    if (state.hasBegun) return false;
    if (state.shown === undefined) state.setShown(greeting);
    else if (state.shown !== greeting) state.setWaiting([...state.waiting, greeting]);
    return true;
  },
  /** However the buyer closed it. */
  close(greeting: Greeting) {
    if (state.shown !== greeting) return;
    const next = state.hasBegun ? undefined : order.find((each) => state.waiting.includes(each));
    state.setWaiting(state.waiting.filter((each) => each !== next));
    state.setShown(next);
  },
  begin() {
    if (state.hasBegun) return;
    state.setHasBegun(true);
    state.setWaiting([]);
  },
});
