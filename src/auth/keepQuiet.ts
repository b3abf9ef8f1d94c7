import { isStillAway } from '../stores/isStillAway';
import { UserStore } from '../stores/UserStore';

const quietMs = 30_000;

/** For half a minute after a sign-up a return to the foreground loads nothing anew. */
export function keepQuiet() {
  UserStore.setIsBackgroundForNecessaryUtils(true);
  // Set since the start of the application, it would keep the quiet for ever.
  UserStore.setIsLoadingBlocked(false);
  setTimeout(() => {
    if (!isStillAway()) UserStore.setIsBackgroundForNecessaryUtils(false);
  }, quietMs);
}
