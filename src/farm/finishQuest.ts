import { postMessage } from '../hosts/appBridge/AppBridgePage';
import { appBridge } from '../hosts/appBridge/appBridge';
import { type RewardClaimResult, toRewardClaimResult } from '../missions/useRewardClaim';
import { BackendApis } from '../net/BackendApis';

/** Claims a mission of the newer page of the game, which learns of it when it opens. */
export async function claimMissionReward(missionId: string): Promise<RewardClaimResult> {
  const mission = { referenceId: missionId, source: 'MISSION' } as const;
  const response = await BackendApis.patchGrovioV2MissionComplete(mission);
  appBridge.setMissionCompleteData({ ...response, missionId });
  return toRewardClaimResult(response);
}

/**
 * Claims a finished quest. The newer page of the game, if it waits below the screen, does so itself once it hears of the
 * mission that it has begun; otherwise the backend is told.
 */
export async function finishQuest(
  referenceId: string | undefined,
  report?: () => Promise<{ status?: number } | undefined>,
): Promise<RewardClaimResult> {
  if (!referenceId) return toRewardClaimResult(await report?.());
  return postMessage('completeBrowsingMission', { referenceId })
    ? 'told'
    : claimMissionReward(referenceId);
}
