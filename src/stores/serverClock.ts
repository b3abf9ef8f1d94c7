import { untracked } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { toEpochMs } from '../text/toKoreanTime';
import { byReference, createStore, unobserved } from './createStore';
import { createRetryingLoader, hasLoaded, loadDeduplicated } from './sync/retryingLoader';

const clockStaleAfterMs = 10 * 60 * 1000;

/**
 * Data that changes at a full hour is requested after this delay. The server's clock is known only to a fraction of a
 * second, so an earlier request could still return the old data. The random part spreads the requests of all phones.
 */
export const rolloverDelayMs = 1000 + Math.random() * 3000;

/** Smaller corrections are ignored, because each one re-renders everything that depends on the time. */
const minCorrectionMs = 500;

const clock = createStore({
  /** How far the server's clock is ahead of the phone's. */
  offsetMs: byReference(0),
  /** Whether the first request for the server's time has succeeded or failed. */
  isSettled: unobserved(false),
  readAt: unobserved(Number.NaN),
});

/**
 * Returns the time by the server's clock, which counts for deals and coupons. The first call requests the server's
 * time. Until the response arrives, the phone's time is returned. Observers are notified when the clock is corrected,
 * not as time passes.
 */
export function serverNow() {
  if (!clock.isSettled) untracked(readServerClock);
  return Date.now() + clock.offsetMs;
}

/**
 * How far the server's clock is ahead of the phone's, in milliseconds, rounded to whole seconds. `undefined` until the
 * first request has succeeded or failed.
 */
export const getServerClockOffset = () =>
  clock.isSettled ? Math.round(clock.offsetMs / 1000) * 1000 : undefined;

const loadServerTime = createRetryingLoader(async () => {
  const requestedAt = Date.now();
  const response = await BackendApis.getCurrentDate();
  const time = toEpochMs(response?.data);
  clock.setIsSettled(true);
  // After a failed request the time is NaN. 0 would mean the year 1970.
  if (!(time > 0)) return false;
  clock.setReadAt(Date.now());
  // The server reads its clock about half-way through the request. The slower the response, the less precise this is,
  // so a larger difference is needed for a correction.
  const halfRoundTripMs = (clock.readAt - requestedAt) / 2;
  const offsetMs = time - requestedAt - halfRoundTripMs;
  if (Math.abs(offsetMs - clock.offsetMs) > minCorrectionMs + halfRoundTripMs)
    clock.setOffsetMs(offsetMs);
  return true;
});

/**
 * Returns the time by the server's clock, or `undefined` if it could never be loaded. Requests the server's time again
 * after ten minutes. Use `forceRefresh` after a time in the background, when the phone's clock may have been changed.
 */
export async function readServerClock(forceRefresh = false): Promise<number | undefined> {
  const isFresh = Math.abs(Date.now() - clock.readAt) < clockStaleAfterMs;
  if (forceRefresh || !isFresh) await loadDeduplicated(loadServerTime);
  return Number.isNaN(clock.readAt) ? undefined : serverNow();
}

/**
 * Loads the server's time for a component that shows times. Doesn't repeat a failed request, because it is retried with
 * backoff anyway.
 */
export function syncServerClock() {
  if (!clock.isSettled || hasLoaded(loadServerTime)) readServerClock();
}

let lastDateCorrection: Promise<unknown> = Promise.resolve();

/** A date that may change once, when the server's time has loaded. Await `waitForServerDates` before you compare it. */
type SelfCorrectingDate = Date;

/**
 * Returns the current time by the server's clock. If the server's time isn't known yet, the date contains the phone's
 * time at first. The same object is corrected later, so that every record that contains it is right.
 */
export function createSelfCorrectingDate(): SelfCorrectingDate {
  const initialOffset = clock.offsetMs;
  const date = new Date(Date.now() + initialOffset);
  lastDateCorrection = readServerClock().then(() =>
    date.setTime(date.getTime() + clock.offsetMs - initialOffset),
  );
  return date;
}

/**
 * Waits until the latest `SelfCorrectingDate` is corrected. Sends no request of its own, so that users can pay even if
 * the server's time can't be loaded.
 */
export const waitForServerDates = () => lastDateCorrection;
