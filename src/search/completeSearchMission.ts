/*
 * Reports a search to the mission that opened the screen, without waiting for the answer.
 */
import type { SearchScreenParams } from '../navigation/SearchScreenParams';
import { BackendApis } from '../net/BackendApis';

export function completeSearchMission({ referenceId, isGrovioSearchMission }: SearchScreenParams) {
  // Takes priority, so at most one request is sent.
  if (referenceId) {
    BackendApis.patchGrovioV2SearchMissionComplete({ referenceId, source: 'MISSION' });
  } else if (isGrovioSearchMission) {
    BackendApis.grovioUpdatelastUpdatedAt('searchMissionClearedAt');
  }
}
