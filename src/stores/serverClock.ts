import { untracked } from 'mobx';
import { BackendApis } from '../net/BackendApis';
import { toEpochMs } from '../text/toKoreanTime';
import { byReference, createStore, unobserved } from './createStore';
import { createRetryingLoader, hasLoaded, loadDeduplicated } from './sync/retryingLoader';

const clockStaleAfterMs = 10 * 60 * 1000;

/**
 * Delays requests at times when the server's data changes, for example at midnight. The random part spreads the load.
 */
export const rolloverDelayMs = 1000 + Math.random() * 3000;

/** Smaller corrections are ignored, to avoid re-renders. */
const minCorrectionMs = 500;

const clock = createStore({
  /** How far the server's clock is ahead of the phone's. */
  offsetMs: byReference(0),
  /** Whether the first request for the server's time has ended, successfully or not. */
  isSettled: unobserved(false),
  readAt: unobserved(Number.NaN),
});

/** Estimates the server's time. Returns the phone's time until the server's time is known. */
export function serverNow() {
  if (!clock.isSettled) untracked(readServerClock);
  return Date.now() + clock.offsetMs;
}

/** Without the server's time, `serverNow` depends on the phone's clock, which may be wrong by hours. */
export const isServerTimeKnown = () => !Number.isNaN(clock.readAt);

/**
 * In milliseconds, rounded to whole seconds. Returns `undefined` until the first request has ended, and 0 if no request
 * has succeeded yet.
 */
export const getServerClockOffset = () =>
  clock.isSettled ? Math.round(clock.offsetMs / 1000) * 1000 : undefined;

const loadServerTime = createRetryingLoader(async () => {
  const requestedAt = Date.now();
  const response = await BackendApis.getCurrentDate();
  const time = toEpochMs(response?.data);
  clock.setIsSettled(true);
  // A failed request makes the time NaN. The offset then stays unchanged.
  if (!(time > 0)) return false;
  clock.setReadAt(Date.now());
  // Assumes that the server read its clock in the middle of the request. This estimate can be wrong by half of the
  // request's duration, so smaller differences are ignored.
  const halfRoundTripMs = (clock.readAt - requestedAt) / 2;
  const offsetMs = time - requestedAt - halfRoundTripMs;
  if (Math.abs(offsetMs - clock.offsetMs) > minCorrectionMs + halfRoundTripMs)
    clock.setOffsetMs(offsetMs);
  return true;
});

/**
 * Returns `undefined` if the server's time has never been loaded. Use `forceRefresh` when the phone's clock may have
 * been changed.
 */
export async function readServerClock(forceRefresh = false): Promise<number | undefined> {
  const isFresh = Math.abs(Date.now() - clock.readAt) < clockStaleAfterMs;
  if (forceRefresh || !isFresh) await loadDeduplicated(loadServerTime);
  return isServerTimeKnown() ? serverNow() : undefined;
}

/**
 * Refreshes an outdated server time. Does nothing after a failed request, because `createRetryingLoader` retries the
 * request with backoff.
 */
export function syncServerClock() {
  if (!clock.isSettled || hasLoaded(loadServerTime)) readServerClock();
}

let lastDateCorrection: Promise<unknown> = Promise.resolve();

/**
 * A date object that is corrected as soon as the server's time has loaded. Await `waitForServerDates` before you
 * compare the date.
 */
type SelfCorrectingDate = Date;

export function createSelfCorrectingDate(): SelfCorrectingDate {
  const initialOffset = clock.offsetMs;
  const date = new Date(Date.now() + initialOffset);
  lastDateCorrection = readServerClock().then(() =>
    date.setTime(date.getTime() + clock.offsetMs - initialOffset),
  );
  return date;
}

/**
 * Waits until the dates from `createSelfCorrectingDate` are corrected. After a failed request, the dates stay
 * unchanged.
 */
export const waitForServerDates = () => lastDateCorrection;
