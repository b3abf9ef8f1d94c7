import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { BackendApis } from '../net/BackendApis';

/** The farming game may have sent the buyer to search for something. Each search counts. */
export function completeSearchMission({ referenceId, isGrovioSearchMission }: SearchScreenParams) {
  if (referenceId) {
    BackendApis.patchGrovioV2SearchMissionComplete({ referenceId, source: 'MISSION' });
  } else if (isGrovioSearchMission) {
    BackendApis.grovioUpdatelastUpdatedAt('searchMissionClearedAt');
  }
}
