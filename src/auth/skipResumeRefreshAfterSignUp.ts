import { isInExternalFlow } from '../stores/isInExternalFlow';
import { UserStore } from '../stores/UserStore';

const skipMs = 30_000;

/**
 * Turns off the refresh of data for 30 seconds after a sign-up. During this time, the user can leave the app and return
 * without a refresh.
 */
export function skipResumeRefreshAfterSignUp() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // `isLoadingBlocked` may still be `true` from the start of the app. In this case, the refresh would stay off for
  // longer.
  UserStore.setIsLoadingBlocked(false);
  setTimeout(() => {
    if (!isInExternalFlow()) UserStore.setIsBackgroundForNecessaryUtils(false);
  }, skipMs);
}
