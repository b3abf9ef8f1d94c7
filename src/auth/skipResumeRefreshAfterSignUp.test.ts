import { UserStore } from '../stores/UserStore';
import { skipResumeRefreshAfterSignUp } from './skipResumeRefreshAfterSignUp';

beforeEach(() => jest.useFakeTimers());

test.each([
  ['ends after 30 seconds', false],
  ['continues while the user picks a photo', true],
])('skipping the refresh on resume %s', (_label, isChoosing) => {
  skipResumeRefreshAfterSignUp();
  jest.advanceTimersByTime(29_000);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(true);
  UserStore.setIsLoadingBlocked(isChoosing);
  jest.advanceTimersByTime(2000);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(isChoosing);
});
