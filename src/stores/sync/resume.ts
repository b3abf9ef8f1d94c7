/**
 * Detects a stale resume: the app returns after 30 minutes or more in the background, and what it shows may be
 * outdated. `app/handleAppStateChange` reports when the app leaves and when it returns. Screens and stores reload when
 * the count changes.
 *
 * ```ts
 * reaction(getStaleResumeCount, refetch); // or `ui/useRefetchWhenStale` in a component
 * ```
 */

import { invalidateQueryCaches } from '../clearPreviousUser';
import { byReference, createStore } from '../createStore';
import { readServerClock, serverNow } from '../serverClock';

/** Long enough that a visit to KakaoTalk or a banking app changes nothing on the screen. */
const staleAfterMs = 30 * 60_000;

const resumes = createStore({ count: byReference(0), lateReturns: byReference(0) });
let backgroundSince: number | undefined;

/** How often the user has returned after 30 minutes or more in the background. Observable. */
export const getStaleResumeCount = () => resumes.count;

/**
 * Observable number of canceled sign-ins with Kakao. When the user returns from Kakao, the app waits for the result and
 * doesn't refresh data. If the sign-in was canceled, the app refreshes data after all.
 */
export const getLateResumeCount = () => resumes.lateReturns;
export const noteLateResume = () => resumes.setLateReturns(resumes.lateReturns + 1);

export function recordAppBackground() {
  backgroundSince ??= serverNow();
}

/**
 * Checks whether this is a stale resume. Uses the backend's clock. The user can change the device's clock, and
 * `performance.now()` stops while the device sleeps.
 */
export async function handleAppForeground() {
  const since = backgroundSince ?? Number.NaN;
  backgroundSince = undefined;
  const isStale = () => serverNow() - since >= staleAfterMs;
  const clockSync = readServerClock(true);
  if (!isStale()) await clockSync;
  if (!isStale()) return;
  // Screens that open later load new data. Those that are already open use `ui/useRefetchWhenStale`.
  invalidateQueryCaches();
  resumes.setCount(resumes.count + 1);
}
