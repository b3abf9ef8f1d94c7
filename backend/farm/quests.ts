import type { Database } from '../database/createDatabase';
import { activityRewardNames } from '../pages/miniServiceActivities';
import { type Feature, requireUser } from '../server/Feature';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import { currentCropOf } from './farm';
import { payReward } from './rewards';

export function newMemberQuestFeature(database: Database): Feature {
  /** Tests can also mark quests as done in `user.quests`. */
  const isDone = (user: User, quest: 'farm' | 'checkIn' | 'video') => {
    if (Array.isArray(user.quests) && user.quests.includes(quest)) return true;
    if (quest === 'farm') return Boolean(currentCropOf(user) || user.harvests);
    const name = quest === 'video' ? activityRewardNames.video : 'coming';
    return database.rewards.has(user, name);
  };
  const setPermanentMark = (user: User, name: string) => {
    user.permanentMarks = { ...user.permanentMarks, [name]: true };
  };
  return {
    rest: {
      'GET /backend/users/check-grovio-user': (request) => ({
        data: isDone(requireUser(request), 'farm'),
      }),
      'GET /backend/users/daily-check-in/get-recent-checkin-history': (request) => ({
        data: isDone(requireUser(request), 'checkIn')
          ? [{ dailyCheckInRewardHistory: [{}] }, { dailyCheckInMonthAt: [] }]
          : [],
      }),
      'GET /backend/users/specific-shorts-quest-history': (request) => ({
        data: { data: isDone(requireUser(request), 'video') ? [{}] : [] },
      }),
      'POST /backend/users/zumivo-onboarding-reward': (request) => {
        const user = requireUser(request);
        const hasDoneAll = (['farm', 'checkIn', 'video'] as const).every((each) =>
          isDone(user, each),
        );
        if (!hasDoneAll) return { status: 400 };
        // Each request has its own name, because the real service may also pay for a repeated request.
        payReward(database, user, `Shorts_onboarding_${newId()}`, { points: 100, fertilizer: 1 });
        return { status: 200, data: { shorts: 100, checkIn: 100, grovio: 1 } };
      },
      'PUT /backend/users/onboarding-rbsheet-opened': (request) => {
        setPermanentMark(requireUser(request), 'onboardingRBSheetOpened');
        return {};
      },
      'PUT /backend/users/onboarding-quest-done': (request) => {
        setPermanentMark(requireUser(request), 'onboardingQuestDone');
        return { status: 200 };
      },
    },
  };
}
