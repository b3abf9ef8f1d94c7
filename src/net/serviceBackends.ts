import { service } from './service';

const mart = service('keshoBackendUrl');
const games = service('jolvyBackendUrl');

/** What the page of the service gave the screen that has earned a reward there. */
interface Mission {
  payload?: unknown;
}

/** The mart's own backend. */
export const KeshoBackendApis = {
  /** The shelves empty from then on. */
  recordLeftAt: () => mart.put('/user/recordLeftAt', {}),
  handleBrowsingReward: ({ payload }: Mission) => mart.put('/user/reward/browsing', { payload }),
};

/** The games' own backend. */
export const JolvyBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) => games.put('/common/reward/browsing', { payload }),
};
