import { UserStore } from '../stores/UserStore';
import { skipResumeRefreshAfterSignUp } from './skipResumeRefreshAfterSignUp';

beforeEach(() => jest.useFakeTimers());

test.each([
  ['skips a refresh on resume within 30 seconds', false],
  ["doesn't refresh the data on resume while the user picks a photo", true],
])('after a sign-up, the app %s', (_label, isChoosing) => {
  skipResumeRefreshAfterSignUp();
  jest.advanceTimersByTime(29_000);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(true);
  UserStore.setIsLoadingBlocked(isChoosing);
  jest.advanceTimersByTime(2000);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(isChoosing);
});
