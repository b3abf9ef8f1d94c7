import { BackendApis } from '../net/BackendApis';
import { claimQuestReward, loadQuestProgress } from './onboardingQuests';

afterEach(() => jest.restoreAllMocks());

test('marks the quests as done only after the reward was paid', async () => {
  const giveOnboardingQuestReward = jest.spyOn(BackendApis, 'giveOnboardingQuestReward');
  const close = jest
    .spyOn(BackendApis, 'setOnboardingQuestDone')
    .mockResolvedValue({ status: 200 });
  giveOnboardingQuestReward.mockResolvedValueOnce({ status: 400 });
  expect(await claimQuestReward()).toEqual({ status: 400 });
  giveOnboardingQuestReward.mockResolvedValueOnce(undefined);
  expect(await claimQuestReward()).toBeUndefined();
  expect(close).not.toHaveBeenCalled();

  const response = { status: 200, data: { shorts: 1, checkIn: 2, grovio: 3 } };
  giveOnboardingQuestReward.mockResolvedValueOnce(response);
  expect(await claimQuestReward()).toEqual(response);
  expect(close).toHaveBeenCalledTimes(1);
});

test.each([
  ['farm', 'checkGrovioNewUser', true],
  ['checkIn', 'getRecentCheckinHistory', [{ dailyCheckInRewardHistory: [{}] }]],
  ['checkIn', 'getRecentCheckinHistory', [{}, { dailyCheckInMonthAt: ['2026-05-01'] }]],
  ['video', 'getSpecificShortsQuestHitory', { data: [{}] }],
] as const)(
  'the quest "%s" counts as done if `%s` reports progress',
  async (quest, method, data) => {
    for (const each of [
      'checkGrovioNewUser',
      'getRecentCheckinHistory',
      'getSpecificShortsQuestHitory',
    ] as const)
      jest
        .spyOn(BackendApis, each)
        .mockResolvedValue({ status: 200, data: each === method ? data : undefined } as never);
    expect(await loadQuestProgress()).toEqual({
      farm: false,
      checkIn: false,
      video: false,
      [quest]: true,
    });
  },
);
