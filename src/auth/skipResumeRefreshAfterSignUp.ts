import { isInExternalFlow } from '../stores/isInExternalFlow';
import { UserStore } from '../stores/UserStore';

const skipMs = 30_000;

/** If the user leaves the app and returns within 30 seconds after a sign-up, the app doesn't refresh its data. */
export function skipResumeRefreshAfterSignUp() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // If `isLoadingBlocked` were still `true` from the start of the app, the pause wouldn't end after 30 seconds.
  UserStore.setIsLoadingBlocked(false);
  setTimeout(() => {
    if (!isInExternalFlow()) UserStore.setIsBackgroundForNecessaryUtils(false);
  }, skipMs);
}
