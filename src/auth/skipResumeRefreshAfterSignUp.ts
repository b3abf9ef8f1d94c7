import { isInExternalFlow } from '../stores/isInExternalFlow';
import { UserStore } from '../stores/UserStore';

const skipMs = 30_000;

/** For 30 seconds after a sign-up, returning to the foreground refreshes no data. */
export function skipResumeRefreshAfterSignUp() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // `isLoadingBlocked` has been true since the start of the app, and would extend the pause forever.
  UserStore.setIsLoadingBlocked(false);
  setTimeout(() => {
    if (!isInExternalFlow()) UserStore.setIsBackgroundForNecessaryUtils(false);
  }, skipMs);
}
