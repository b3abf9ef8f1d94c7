import type { PickedImage } from './records/PickedImage';
import { service } from './service';
import { uploadPhoto } from './uploadPhoto';

const mart = service('keshoBackendUrl').unread;
const games = service('jolvyBackendUrl').unread;
const dramas = service('dramaBackendUrl').unread;

/** What the page of the service gave the screen that has earned a reward there. */
interface Mission {
  payload?: unknown;
}

/** The mart's own backend. */
export const KeshoBackendApis = {
  /** The shelves empty from then on. */
  recordLeftAt: () => mart.put('/user/recordLeftAt', {}),
  handleBrowsingReward: ({ payload }: Mission) =>
    mart.put.once('/user/reward/browsing', { payload }),
};

/** The games' own backend. */
export const JolvyBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) =>
    games.put.once('/common/reward/browsing', { payload }),
};

/** The dramas' own backend. */
export const DramaBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) => dramas.put.once('/mission/browsing', { payload }),
};

/** A picture by which somebody proves to have met a challenge of the treasure hunt. */
export const uploadTreasureHuntProof = (image: PickedImage) =>
  uploadPhoto('backendUrl', '/treasureHunt/challenge/upload/imageUpload', image);
