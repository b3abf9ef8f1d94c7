import { computed } from 'mobx';
import { byReference, createStore, extendStore } from './createStore';
import { UserStore } from './UserStore';

/** A centre modal that belongs to no single screen, with the data that its kind needs. */
export interface QueuedModal {
  modalName: string;
  /** A route name; "All" and "MainBottomTabNavigator" mean every screen. */
  visibleAt: string;
  [data: string]: unknown;
}

const state = createStore({
  currentScreen: byReference<string | null>(null),
  showingQueue: byReference<QueuedModal[]>([]),
  /** The overlay covers everything while the service is down; `html` is its whole page. */
  maintenanceMode: byReference({ visible: false, html: '' }),
  /** This version is too old to go on with. */
  isUpdateRequired: byReference(false),
  /** The sign-up sheet. `type` says what the guest wanted, `clickRoute` where they pressed. */
  loginModalState: byReference<{ visible: boolean; type?: string; clickRoute?: string }>({
    visible: false,
    type: '',
    clickRoute: '',
  }),
  onboardingQuestModalState: byReference({ visible: false, clickRoute: '' }),
});
const { setShowingQueue } = state;

/** What lies over the screens without belonging to one of them. */
export const ModalStore = extendStore(state, {
  /** Keeps the first modal of each name. */
  setShowingQueue: (queue: QueuedModal[]) =>
    setShowingQueue(
      queue.filter(
        ({ modalName }, index) =>
          queue.findIndex((earlier) => earlier.modalName === modalName) === index,
      ),
    ),
  /** Windows that open meanwhile wait until it is over. */
  isAppBlocked: computed(() => state.maintenanceMode.visible || state.isUpdateRequired),
  /** The first queued modal that the present screen may show. */
  currentModal: computed(() =>
    state.showingQueue.find(({ visibleAt }) =>
      [UserStore.currentScreenName, 'All', 'MainBottomTabNavigator'].includes(visibleAt),
    ),
  ),
});
