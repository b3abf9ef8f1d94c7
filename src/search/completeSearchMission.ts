import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { BackendApis } from '../net/BackendApis';

/** Completes the search mission of the farming game, if such a mission opened the search screen. */
export function completeSearchMission({ referenceId, isGrovioSearchMission }: SearchScreenParams) {
  if (referenceId) {
    BackendApis.patchGrovioV2SearchMissionComplete({ referenceId, source: 'MISSION' });
  } else if (isGrovioSearchMission) {
    BackendApis.grovioUpdatelastUpdatedAt('searchMissionClearedAt');
  }
}
