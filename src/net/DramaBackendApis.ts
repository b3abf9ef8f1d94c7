import { jsonHeader, service } from './service';

const { put } = service('dramaBackendUrl', jsonHeader);

/** The service of the dramas. */
export const DramaBackendApis = {
  /** `payload` is all that its page had said of the mission. */
  handleBrowsingReward: ({ payload }: { payload: object }) => put('/mission/browsing', { payload }),
};
