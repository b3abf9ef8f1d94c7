import { postMessage } from '../hosts/appBridge/AppBridgePage';
import { appBridge } from '../hosts/appBridge/appBridge';
import { type RewardClaimResult, toRewardClaimResult } from '../missions/useRewardClaim';
import { BackendApis } from '../net/BackendApis';

/** Claims the reward of a mission. The game's page reads the result from `appBridge`. */
export async function claimMissionReward(missionId: string): Promise<RewardClaimResult> {
  const mission = { referenceId: missionId, source: 'MISSION' } as const;
  const response = await BackendApis.patchGrovioV2MissionComplete(mission);
  appBridge.setMissionCompleteData({ ...response, missionId });
  return toRewardClaimResult(response);
}

/**
 * Claims the reward of a finished quest. If the quest has a `referenceId` and the game's page is open, the page claims
 * the reward itself.
 */
export async function finishQuest(
  referenceId: string | undefined,
  report?: () => Promise<{ status?: number } | undefined>,
): Promise<RewardClaimResult> {
  if (!referenceId) return toRewardClaimResult(await report?.());
  return postMessage('completeBrowsingMission', { referenceId })
    ? 'unknown'
    : claimMissionReward(referenceId);
}
