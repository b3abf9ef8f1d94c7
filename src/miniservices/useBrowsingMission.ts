/*
 * Connects a deadline countdown to a reward claim, and returns the claim state so that a screen
 * can show the outcome or claim again.
 */
import { useDeadlineCountdown } from '../missions/useDeadlineCountdown';
import { type RewardClaim, toRewardClaimResult, useRewardClaim } from '../missions/useRewardClaim';
import type { BrowsingMission } from '../navigation/BrowsingMission';
import type { ServiceResponse } from '../net/service';
import { toEpochMs } from '../text/toKoreanTime';

/**
 * `toEpochMs` must yield a number, so an end time such as 'soon' gives `false`.
 */
export const hasBrowsingReward = ({ enteringComponent, isTimerOn, timeStamp }: BrowsingMission) =>
  Boolean(enteringComponent && isTimerOn) && !Number.isNaN(toEpochMs(timeStamp));

/** Claims the mission's reward when the countdown ends. */
export function useBrowsingMission(
  mission: BrowsingMission,
  claim: () => Promise<ServiceResponse | undefined>,
): RewardClaim {
  const quest = useRewardClaim(async () => toRewardClaimResult(await claim()));
  useDeadlineCountdown(mission.timeStamp, () => {
    // The check sits inside the callback because hooks can't be called conditionally.
    if (hasBrowsingReward(mission)) quest.claim();
  });
  return quest;
}
