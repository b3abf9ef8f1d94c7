import { BackendApis } from '../net/BackendApis';
import { unwrap } from '../net/unwrap';

export interface OnboardingQuestProgress {
  farm: boolean;
  checkIn: boolean;
  video: boolean;
}

export const noQuestsDone: OnboardingQuestProgress = { farm: false, checkIn: false, video: false };

/** Returns which quests the user has done. Throws after a failure, so that a finished quest doesn't look open. */
export async function loadQuestProgress(): Promise<OnboardingQuestProgress> {
  const [farm, checkIn, video] = await Promise.all([
    unwrap(BackendApis.checkGrovioNewUser()),
    unwrap(BackendApis.getRecentCheckinHistory()),
    unwrap(BackendApis.getSpecificShortsQuestHitory('dailyTenVideos')),
  ]);
  const [rewards, months] = checkIn.data ?? [];
  return {
    farm: Boolean(farm.data),
    checkIn: Boolean(
      rewards?.dailyCheckInRewardHistory?.length || months?.dailyCheckInMonthAt?.length,
    ),
    video: Boolean(video.data?.data?.[0]),
  };
}

/** Returns `undefined` if the outcome is unknown. */
export async function claimQuestReward() {
  const response = await BackendApis.giveOnboardingQuestReward();
  // If this request fails, the user can claim again.
  if (response?.status === 200) await BackendApis.setOnboardingQuestDone();
  return response;
}
