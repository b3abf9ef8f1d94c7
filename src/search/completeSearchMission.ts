import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { BackendApis } from '../net/BackendApis';

/** Reports a search to the farming game, if one of its missions opened the search screen. Each search counts. */
export function completeSearchMission({ referenceId, isGrovioSearchMission }: SearchScreenParams) {
  if (referenceId) {
    BackendApis.patchGrovioV2SearchMissionComplete({ referenceId, source: 'MISSION' });
  } else if (isGrovioSearchMission) {
    BackendApis.grovioUpdatelastUpdatedAt('searchMissionClearedAt');
  }
}
