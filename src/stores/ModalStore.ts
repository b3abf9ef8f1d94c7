import { computed } from 'mobx';
import { byReference, createStore, extendStore } from './createStore';
import { UserStore } from './UserStore';

/** A centered modal that isn't part of a screen, with the data that it needs. */
export interface QueuedModal {
  modalName: string;
  /** A route name. "All" and "MainBottomTabNavigator" mean every screen. */
  visibleAt: string;
  [data: string]: unknown;
}

const state = createStore({
  currentScreen: byReference<string | null>(null),
  showingQueue: byReference<QueuedModal[]>([]),
  /** The maintenance page that covers the app. `html` is the whole page. */
  maintenanceMode: byReference({ visible: false, html: '' }),
  /** Whether this version of the app is no longer supported. */
  isUpdateRequired: byReference(false),
  /** The sign-up sheet. `type` is what the guest wanted to do, `clickRoute` the screen on which they tapped. */
  loginModalState: byReference<{ visible: boolean; type?: string; clickRoute?: string }>({
    visible: false,
    type: '',
    clickRoute: '',
  }),
  onboardingQuestModalState: byReference({ visible: false, clickRoute: '' }),
});
const { setShowingQueue } = state;

/** State of the modals and overlays that aren't part of a screen. */
export const ModalStore = extendStore(state, {
  /** Keeps only the first modal of each name. */
  setShowingQueue: (queue: QueuedModal[]) =>
    setShowingQueue(
      queue.filter(
        ({ modalName }, index) =>
          queue.findIndex((earlier) => earlier.modalName === modalName) === index,
      ),
    ),
  /** Whether maintenance or a required update covers the app. Most other modals don't open during that time. */
  isAppBlocked: computed(() => state.maintenanceMode.visible || state.isUpdateRequired),
  /** The first queued modal that the current screen allows. */
  currentModal: computed(() =>
    state.showingQueue.find(({ visibleAt }) =>
      [UserStore.currentScreenName, 'All', 'MainBottomTabNavigator'].includes(visibleAt),
    ),
  ),
});
