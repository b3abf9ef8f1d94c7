import { untracked } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { toEpochMs } from '../text/toKoreanTime';
import { byReference, createStore, unobserved } from './createStore';
import { createRetryingLoader, hasLoaded, loadDeduplicated } from './sync/retryingLoader';

const clockStaleAfterMs = 10 * 60 * 1000;

/**
 * The server's clock is known to a fraction of a second: asked too early, it still gives what was before. What all phones
 * ask for at a full hour leaves each of them at another moment.
 */
export const rolloverDelayMs = 1000 + Math.random() * 3000;

/** Whoever draws by the time is drawn anew when the phone's clock turns out to be wrong, not for less. */
const minCorrectionMs = 500;

const clock = createStore({
  /** How far the server's clock is ahead of the phone's. */
  offsetMs: byReference(0),
  /** The server has told the time, or has failed to. */
  isRequested: unobserved(false),
  readAt: unobserved(Number.NaN),
});

/**
 * The time that counts for deals and coupons, whatever the phone's clock says. Whoever wants it first has the server asked,
 * and until that answers the phone's own stands there. Observers hear of the answer, not of the time that passes.
 */
export function serverNow() {
  if (!clock.isRequested) untracked(readServerClock);
  return Date.now() + clock.offsetMs;
}

/** In whole seconds; nothing until an answer came or failed. */
export const getServerClockOffset = () =>
  clock.isRequested ? Math.round(clock.offsetMs / 1000) * 1000 : undefined;

const loadServerTime = createRetryingLoader(async () => {
  const requestedAt = Date.now();
  const response = await BackendApis.getCurrentDate();
  const time = toEpochMs(response?.data);
  clock.setIsRequested(true);
  // An empty answer reads as the year 1970.
  if (!(time > 0)) return false;
  clock.setReadAt(Date.now());
  // The server has looked at its clock about half-way. A slow answer tells it less exactly than a phone that is right.
  const halfRoundTripMs = (clock.readAt - requestedAt) / 2;
  const offsetMs = time - requestedAt - halfRoundTripMs;
  if (Math.abs(offsetMs - clock.offsetMs) > minCorrectionMs + halfRoundTripMs)
    clock.setOffsetMs(offsetMs);
  return true;
});

/**
 * Gives the time on the server's clock, or nothing if the server has never told it. Asks again after a while, and when
 * somebody has moved the phone's clock. That may have happened unseen while the user was away: then it `forceRefresh`.
 */
export async function readServerClock(forceRefresh = false): Promise<number | undefined> {
  const isFresh = Math.abs(Date.now() - clock.readAt) < clockStaleAfterMs;
  if (forceRefresh || !isFresh) await loadDeduplicated(loadServerTime);
  return Number.isNaN(clock.readAt) ? undefined : serverNow();
}

/** For the many that draw by the time. What has failed is asked for again by itself, and no more often for their sake. */
export function syncServerClock() {
  if (!clock.isRequested || hasLoaded(loadServerTime)) readServerClock();
}

let lastDateCorrection: Promise<unknown> = Promise.resolve();

/** Changes once, when the server's clock is known. Await `waitForServerDates` before you compare it. */
type SelfCorrectingDate = Date;

/**
 * Returns the present moment by the server's clock. Until that is known, it is the phone's time; then the same object is
 * corrected in place, in every record that holds it.
 */
export function createSelfCorrectingDate(): SelfCorrectingDate {
  const initialOffset = clock.offsetMs;
  const date = new Date(Date.now() + initialOffset);
  lastDateCorrection = readServerClock().then(() =>
    date.setTime(date.getTime() + clock.offsetMs - initialOffset),
  );
  return date;
}

/** Sends no request of its own: if the server never tells the time, the user can pay all the same. */
export const waitForServerDates = () => lastDateCorrection;
