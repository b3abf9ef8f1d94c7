import type { PickedImage } from './records/PickedImage';
import { createServiceClient } from './service';
import { uploadPhoto } from './uploadPhoto';

const mart = createServiceClient('keshoBackendUrl').withOptionalBody;
const games = createServiceClient('jolvyBackendUrl').withOptionalBody;
const dramas = createServiceClient('dramaBackendUrl').withOptionalBody;

/** What the page of the service gave the screen that has earned a reward there. */
interface Mission {
  payload?: unknown;
}

/** The mart's own backend. */
export const KeshoBackendApis = {
  /** The shelves empty from then on. */
  recordLeftAt: () => mart.put('/user/recordLeftAt', {}),
  handleBrowsingReward: ({ payload }: Mission) =>
    mart.put.idempotent('/user/reward/browsing', { payload }),
};

/** The games' own backend. */
export const JolvyBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) =>
    games.put.idempotent('/common/reward/browsing', { payload }),
};

/** The dramas' own backend. */
export const DramaBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) =>
    dramas.put.idempotent('/mission/browsing', { payload }),
};

/** A picture by which somebody proves to have met a challenge of the treasure hunt. */
export const uploadTreasureHuntProof = (image: PickedImage) =>
  uploadPhoto('backendUrl', '/treasureHunt/challenge/upload/imageUpload', image);
