import { isInExternalFlow } from '../stores/isInExternalFlow';
import { UserStore } from '../stores/UserStore';

const skipMs = 30_000;

/** If the user leaves the app and returns within 30 seconds after a sign-up, the app doesn't refresh its data. */
export function skipResumeRefreshAfterSignUp() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // `isLoadingBlocked` may still be `true` from the start of the app, and would extend the pause.
  UserStore.setIsLoadingBlocked(false);
  setTimeout(() => {
    if (!isInExternalFlow()) UserStore.setIsBackgroundForNecessaryUtils(false);
  }, skipMs);
}
