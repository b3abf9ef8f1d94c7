/*
 * Sends requests for several small services through one client of the main backend, each function
 * making a single call. `put` has to accept a call without a body, because `THrecordLeftAt` passes
 * only a path.
 */
import type { IdempotencyKey } from '../idempotencyKeys';
import { createServiceClient } from '../service';

const { get, withOptionalBody } = createServiceClient('backendUrl');
const { post, put } = withOptionalBody;

/** The main backend's endpoints for the mini-services. */
export const miniServices = {
  getNubeloUserData: () => get<{ isTutorialTarget?: boolean }>('/nubelo/user-data'),
  /** `key` is the path of a setting, such as "settings.nubeloIsRunning". */
  recordNubeloNotification: (key: string, value: unknown) =>
    post('/nubelo/set-specific-user-info', { key, value }),
  pemziUpdateData: (value?: string) => post.idempotent('/pemzi/data', { value }),
  // The caller supplies the key and must reuse it when repeating the reward request for the same
  // order.
  purchaseShortsReward: (enteringComponent: string, orderId: string, id: IdempotencyKey) =>
    post('/shorts/purchase-reward', { enteringComponent, orderId }, id),
  THrecordLeftAt: () => put('/treasureHunt/recordLeftAt'),
  logABclick: (click: { location: string; action: string; data?: object }) =>
    put('/games/log-ab-click', click),
};
