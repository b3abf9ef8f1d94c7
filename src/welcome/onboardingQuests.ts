import { BackendApis } from '../net/BackendApis';

export interface OnboardingQuestProgress {
  farm: boolean;
  checkIn: boolean;
  video: boolean;
}

export const noQuestsDone: OnboardingQuestProgress = { farm: false, checkIn: false, video: false };

/** What the user has done of the three. One that cannot be asked for counts as open. */
export async function loadQuestProgress(): Promise<OnboardingQuestProgress> {
  const [farm, checkIn, video] = await Promise.all([
    BackendApis.checkGrovioNewUser(),
    BackendApis.getRecentCheckinHistory(),
    BackendApis.getSpecificShortsQuestHitory('dailyTenVideos'),
  ]);
  const [rewards, months] = checkIn?.data ?? [];
  return {
    farm: Boolean(farm?.data),
    checkIn: Boolean(
      rewards?.dailyCheckInRewardHistory?.length || months?.dailyCheckInMonthAt?.length,
    ),
    video: Boolean(video?.data?.data?.[0]),
  };
}

/** Answers what was paid, or nothing: only then the quests stay open, and the user can claim once more. */
export async function claimQuestReward() {
  const reward = await BackendApis.giveOnboardingQuestReward();
  if (reward?.status !== 200 || !reward.data) return undefined;
  // The reward is paid. Should this mark get lost, the backend still pays nothing twice.
  await BackendApis.setOnboardingQuestDone();
  return reward.data;
}
