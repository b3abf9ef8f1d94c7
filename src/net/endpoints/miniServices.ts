import { sendReward } from '../lostAnswers';
import { type Answer, orElse, service } from '../service';

const { get, post, put } = service('backendUrl');

const closed: Answer<null> = { status: 500, data: null };

/** What the main backend keeps for the walking, pedometer, video and treasure-hunt services. */
export const miniServices = {
  getNubeloUserData: () => get<{ isTutorialTarget?: boolean }>('/nubelo/user-data'),
  checkNubeloOpen: () => orElse(get('/nubelo/check-nubelo-open'), closed),
  checkNubeloCondition: () => get('/nubelo/quick-link-condition'),
  getNubeloTestUser: () => get('/nubelo/tovka-test-user'),
  /** The key is the path of a setting, such as "settings.nubeloIsRunning". */
  recordNubeloNotification: (key: string, value: unknown) =>
    post('/nubelo/set-specific-user-info', { key, value }),
  addAccumulatedDistance: (distance: number) =>
    put('/nubelo/add-accumulated-distance-data', { distance }),
  pemziUpdateData: (value?: string) => sendReward(post, '/pemzi/data', { value }),
  purchaseShortsReward: (enteringComponent: string | undefined, orderId: string) =>
    sendReward(post, '/shorts/purchase-reward', { enteringComponent, orderId }),
  THrecordLeftAt: () => put('/treasureHunt/recordLeftAt'),
  getFreeStoreData: () => get('/viral/free-store/stores'),
  logABclick: (click: { location: string; action: string; data?: object }) =>
    put('/games/log-ab-click', click),
};
