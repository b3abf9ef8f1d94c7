import type { Database } from '../books/createDatabase';
import { activityRewardNames } from '../pages/serviceActivities';
import { type Feature, requireUser } from '../server/Backend';
import type { User } from '../server/User';
import { farmGameOf } from './farm';
import { payReward } from './rewards';

/** The first steps of a new member. Their reward is paid once. */
export function quests(books: Database): Feature {
  /** The record of a user may also name them as done, under `quests`. */
  const isDone = (user: User, quest: 'farm' | 'checkIn' | 'video') => {
    if (Array.isArray(user.quests) && user.quests.includes(quest)) return true;
    if (quest === 'farm') return Boolean(farmGameOf(user) || user.harvests);
    const name = quest === 'video' ? activityRewardNames.video : 'coming';
    return books.rewards.has(user, name);
  };
  const mark = (user: User, name: string) => {
    user.permanentMarks = { ...user.permanentMarks, [name]: true };
  };
  return {
    rest: {
      'GET /backend/users/check-grovio-user': (call) => ({
        data: isDone(requireUser(call), 'farm'),
      }),
      'GET /backend/users/daily-check-in/get-recent-checkin-history': (call) => ({
        data: isDone(requireUser(call), 'checkIn')
          ? [{ dailyCheckInRewardHistory: [{}] }, { dailyCheckInMonthAt: [] }]
          : [],
      }),
      'GET /backend/users/specific-shorts-quest-history': (call) => ({
        data: { data: isDone(requireUser(call), 'video') ? [{}] : [] },
      }),
      'POST /backend/users/zumivo-onboarding-reward': (call) => {
        const user = requireUser(call);
        const hasDoneAll = (['farm', 'checkIn', 'video'] as const).every((each) =>
          isDone(user, each),
        );
        if (!hasDoneAll) return { status: 400 };
        // Whoever did not hear of it asks once more, and learns what was paid. The videos keep their gold themselves.
        const reward = 'Shorts_onboarding';
        if (!books.rewards.has(user, reward))
          payReward(books, user, reward, { points: 100, fertilizer: 1 });
        return { status: 200, data: { shorts: 100, checkIn: 100, grovio: 1 } };
      },
      'PUT /backend/users/onboarding-rbsheet-opened': (call) => {
        mark(requireUser(call), 'onboardingRBSheetOpened');
        return {};
      },
      'PUT /backend/users/onboarding-quest-done': (call) => {
        mark(requireUser(call), 'onboardingQuestDone');
        return { status: 200 };
      },
    },
  };
}
