import type { PickedImage } from './records/PickedImage';
import { createServiceClient } from './service';
import { uploadPhoto } from './uploadPhoto';

const mart = createServiceClient('keshoBackendUrl').withOptionalBody;
const games = createServiceClient('jolvyBackendUrl').withOptionalBody;
const dramas = createServiceClient('dramaBackendUrl').withOptionalBody;

/** The service's web page passes `payload`. The app sends `payload` to the service's backend. */
interface Mission {
  payload?: unknown;
}

/** The backend of Kesho, a game in which users run a market. */
export const KeshoBackendApis = {
  recordLeftAt: () => mart.put('/user/recordLeftAt', {}),
  handleBrowsingReward: ({ payload }: Mission) =>
    mart.put.idempotent('/user/reward/browsing', { payload }),
};

/** The backend of Jolvy, the brain training puzzles. */
export const JolvyBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) =>
    games.put.idempotent('/common/reward/browsing', { payload }),
};

export const DramaBackendApis = {
  handleBrowsingReward: ({ payload }: Mission) =>
    dramas.put.idempotent('/mission/browsing', { payload }),
};

export const uploadTreasureHuntProof = (image: PickedImage) =>
  uploadPhoto('backendUrl', '/treasureHunt/challenge/upload/imageUpload', image);
