import { computed } from 'mobx';
import { byReference, createStore, extendStore } from './createStore';
import { UserStore } from './UserStore';

/** A modal that isn't part of a screen. */
export interface QueuedModal {
  modalName: string;
  /** A route name, or "All". */
  visibleAt: string;
  [data: string]: unknown;
}

const state = createStore({
  currentScreen: byReference<string | null>(null),
  showingQueue: byReference<QueuedModal[]>([]),
  /** `html` is the complete maintenance page. */
  maintenanceMode: byReference({ visible: false, html: '' }),
  isUpdateRequired: byReference(false),
  /** The sign-up sheet. `type` determines the picture. */
  loginModalState: byReference<{ visible: boolean; type?: string; clickRoute?: string }>({
    visible: false,
    type: '',
    clickRoute: '',
  }),
  onboardingQuestModalState: byReference({ visible: false, clickRoute: '' }),
});
const { setShowingQueue } = state;

export const ModalStore = extendStore(state, {
  /** Keeps only the first modal of each name. */
  setShowingQueue: (queue: QueuedModal[]) =>
    setShowingQueue(
      queue.filter(
        ({ modalName }, index) =>
          queue.findIndex((earlier) => earlier.modalName === modalName) === index,
      ),
    ),
  removeFromQueue: (modal: QueuedModal) =>
    setShowingQueue(state.showingQueue.filter((each) => each !== modal)),
  isAppBlocked: computed(() => state.maintenanceMode.visible || state.isUpdateRequired),
  currentModal: computed(() =>
    state.showingQueue.find(({ visibleAt }) =>
      [UserStore.currentScreenName, 'All', 'MainBottomTabNavigator'].includes(visibleAt),
    ),
  ),
});
