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

/** Returns `undefined` after a failure, so that the user can try again. */
export async function claimQuestReward() {
  const reward = await BackendApis.giveOnboardingQuestReward();
  if (reward?.status !== 200 || !reward.data) return undefined;
  // If this request fails, the user can claim again, but the backend pays only once.
  await BackendApis.setOnboardingQuestDone();
  return reward.data;
}
