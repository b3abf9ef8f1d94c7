/**
 * Detects a stale resume: the app returns after 30 minutes or more in the background. Screens and stores then reload
 * their data.
 *
 * ```ts
 * reaction(getStaleResumeCount, refetch); // or `ui/useRefetchWhenStale` in a component
 * ```
 */

import { invalidateQueryCaches } from '../clearPreviousUser';
import { byReference, createStore } from '../createStore';
import { readServerClock, serverNow } from '../serverClock';

/** A short visit to KakaoTalk or a banking app must not change the screen. */
const staleAfterMs = 30 * 60_000;

const resumes = createStore({ count: byReference(0), lateReturns: byReference(0) });
let backgroundSince: number | undefined;

/** Observable number of stale resumes. */
export const getStaleResumeCount = () => resumes.count;

/** Observable number of canceled sign-ins with Kakao, after which the app has to refresh data. */
export const getLateResumeCount = () => resumes.lateReturns;
export const noteLateResume = () => resumes.setLateReturns(resumes.lateReturns + 1);

export function recordAppBackground() {
  backgroundSince ??= serverNow();
}

/**
 * Uses the backend's clock, because the user can change the device's clock and `performance.now()` stops during sleep.
 */
export async function handleAppForeground() {
  const since = backgroundSince ?? Number.NaN;
  backgroundSince = undefined;
  const isStale = () => serverNow() - since >= staleAfterMs;
  const clockSync = readServerClock(true);
  if (!isStale()) await clockSync;
  if (!isStale()) return;
  // Screens that are already open use `ui/useRefetchWhenStale`.
  invalidateQueryCaches();
  resumes.setCount(resumes.count + 1);
}
