import { isInExternalFlow } from '../stores/isInExternalFlow';
import { UserStore } from '../stores/UserStore';

const skipMs = 30_000;

/** The first return to the foreground within 30 seconds after a sign-up refreshes no data. */
export function skipResumeRefreshAfterSignUp() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // `isLoadingBlocked` has been true since the start of the app, and would extend the pause forever.
  UserStore.setIsLoadingBlocked(false);
  setTimeout(() => {
    if (!isInExternalFlow()) UserStore.setIsBackgroundForNecessaryUtils(false);
  }, skipMs);
}
