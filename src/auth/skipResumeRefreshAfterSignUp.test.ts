import { UserStore } from '../stores/UserStore';
import { skipResumeRefreshAfterSignUp } from './skipResumeRefreshAfterSignUp';

beforeEach(() => jest.useFakeTimers());

test.each([
  ['ends after half a minute', false],
  ['lasts while the user chooses a picture', true],
])('the quiet after a sign-up %s', (_label, isChoosing) => {
  skipResumeRefreshAfterSignUp();
  jest.advanceTimersByTime(29_000);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(true);
  UserStore.setIsLoadingBlocked(isChoosing);
  jest.advanceTimersByTime(2000);
  expect(UserStore.isBackgroundForNecessaryUtils).toBe(isChoosing);
});
