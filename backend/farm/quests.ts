import type { User } from '../books/Accounts';
import type { Books } from '../books/createBooks';
import { type Feature, userOf } from '../server/Backend';

/** What the record of a user may name as done, under `quests`. */
const isDone = (user: User, quest: 'farm' | 'checkIn' | 'video') =>
  Array.isArray(user.quests) && user.quests.includes(quest);

/** The first steps of a new member. Their reward is paid once. */
export function quests({ missionRewards, points }: Books): Feature {
  const mark = (user: User, name: string) => {
    user.permanentMarks = { ...user.permanentMarks, [name]: true };
    return { status: 200 };
  };
  return {
    rest: {
      'GET /backend/users/check-grovio-user': (call) => ({
        status: 200,
        data: isDone(userOf(call), 'farm'),
      }),
      'GET /backend/users/daily-check-in/get-recent-checkin-history': (call) => ({
        status: 200,
        data:
          points.entriesOf(userOf(call), 'coming').length || isDone(userOf(call), 'checkIn')
            ? [{ dailyCheckInRewardHistory: [{}] }, { dailyCheckInMonthAt: [] }]
            : [],
      }),
      'GET /backend/users/specific-shorts-quest-history': (call) => ({
        status: 200,
        data: { data: isDone(userOf(call), 'video') ? [{}] : [] },
      }),
      'POST /backend/users/zumivo-onboarding-reward': (call) => {
        const user = userOf(call);
        const hasDoneAll = (['farm', 'checkIn', 'video'] as const).every((each) =>
          isDone(user, each),
        );
        if (!hasDoneAll || !missionRewards.add(user, 'onboarding')) return { status: 400 };
        return { status: 200, data: { shorts: 100, checkIn: 100, grovio: 1 } };
      },
      'PUT /backend/users/onboarding-rbsheet-opened': (call) =>
        mark(userOf(call), 'onboardingRBSheetOpened'),
      'PUT /backend/users/onboarding-quest-done': (call) =>
        mark(userOf(call), 'onboardingQuestDone'),
    },
  };
}
