/**
 * Detects a stale resume: the app returns after 30 minutes or more in the background. Screens and stores then reload
 * their data.
 *
 * ```ts
 * reaction(getStaleResumeCount, refetch); // or `ui/loading/useRefetchWhenStale` in a component
 * ```
 */

import { invalidateQueryCaches } from '../clearPreviousUser';
import { byReference, createStore } from '../createStore';
import { readServerClock, serverNow } from '../serverClock';

/**
 * After this time in the background, open screens reload their data. A short visit to KakaoTalk or a banking app must
 * not change the screen.
 */
const staleAfterMs = 30 * 60_000;

const resumes = createStore({ count: byReference(0), abandonedKakaoSignIns: byReference(0) });
let backgroundSince: number | undefined;

/** How often the app has returned after 30 minutes or more in the background. Observable. */
export const getStaleResumeCount = () => resumes.count;

/** How often the user has returned from Kakao without a sign-in result. */
export const getAbandonedKakaoSignInCount = () => resumes.abandonedKakaoSignIns;
export const recordAbandonedKakaoSignIn = () =>
  resumes.setAbandonedKakaoSignIns(resumes.abandonedKakaoSignIns + 1);

export function recordAppBackground() {
  backgroundSince ??= serverNow();
}

/**
 * Measures the time in the background by the backend's clock. The user can change the device's clock, and
 * `performance.now()` stops during sleep.
 */
export async function handleAppForeground() {
  const since = backgroundSince ?? Number.NaN;
  backgroundSince = undefined;
  const isStale = () => serverNow() - since >= staleAfterMs;
  const clockSync = readServerClock(true);
  if (!isStale()) await clockSync;
  if (!isStale()) return;
  // `invalidateQueryCaches` affects only screens that open later. Open screens reload through
  // `ui/loading/useRefetchWhenStale`.
  invalidateQueryCaches();
  resumes.setCount(resumes.count + 1);
}
