import { invalidateQueryCaches } from '../clearPreviousUser';
import { byReference, createStore } from '../createStore';
import { readServerClock, serverNow } from '../serverClock';

/** Prices count as true for so long. Whoever was in KakaoTalk or at the bank finds everything as it was. */
const staleAfterMs = 30 * 60_000;

const resumes = createStore({ count: byReference(0), lateReturns: byReference(0) });
let leftAt: number | undefined;

/** So many times the user has come back after a long while. Observers hear of the next time. */
export const getStaleResumeCount = () => resumes.count;

/**
 * Whoever comes back with an answer from another application has not been away. Observers hear when it turns out that there
 * is none: that return was one like any other.
 */
export const getLateResumeCount = () => resumes.lateReturns;
export const noteLateResume = () => resumes.setLateReturns(resumes.lateReturns + 1);

export function recordAppBackground() {
  leftAt ??= serverNow();
}

/**
 * What the application holds of the shop may be from yesterday. Timers and the processor's clock sleep with the phone, and
 * its owner can turn back the other one: so the server tells the time.
 */
export async function handleAppForeground() {
  const backgroundSince = leftAt ?? Number.NaN;
  leftAt = undefined;
  const isStale = () => serverNow() - backgroundSince >= staleAfterMs;
  const clockSync = readServerClock(true);
  if (!isStale()) await clockSync;
  if (!isStale()) return;
  // For the screens that open from now on. Those that are open have `ui/useRefetchWhenStale`.
  invalidateQueryCaches();
  resumes.setCount(resumes.count + 1);
}
