/**
 * Loads data that several screens need. For a single screen, use `useQuery`.
 *
 * ```ts
 * export const loadToggles = createRetryingLoader(fetchToggles); // retries with backoff
 * await loadDeduplicated(loadToggles); // joins a request that is already in flight
 * ```
 */

import { reaction, runInAction, when } from 'mobx';
import { backoffDelay } from '../../platform/backoffDelay';
import { byReference, createStore } from '../createStore';

type Load = () => Promise<unknown>;

interface LoadStatus {
  failures: number;
  isBackingOff: boolean;
}

const state = createStore({
  /** The status of each load. Loads that haven't finished yet are not in the map. */
  statuses: byReference<ReadonlyMap<Load, LoadStatus>>(new Map()),
  waiters: byReference<readonly { load: Load }[]>([]),
});
const requestsInFlight = new Map<Load, Promise<unknown>>();
const backoffTimers = new Map<Load, ReturnType<typeof setTimeout>>();
const onDemandLoads = new Set<Load>();

function endBackoff(loads: readonly Load[]) {
  const statuses = new Map(state.statuses);
  for (const load of loads) {
    const status = statuses.get(load);
    if (status) statuses.set(load, { ...status, isBackingOff: false });
  }
  state.setStatuses(statuses);
}

function recordSuccess(load: Load) {
  const hadFailed = Boolean(state.statuses.get(load)?.failures);
  runInAction(() => {
    state.setStatuses(new Map(state.statuses).set(load, { failures: 0, isBackingOff: false }));
    // Ends the backoff of all other failed loads, because the backend has recovered.
    if (hadFailed) endBackoff([...state.statuses.keys()]);
  });
}

function recordFailure(load: Load) {
  const { failures = 0, isBackingOff = false } = state.statuses.get(load) ?? {};
  // A second failure during the backoff must not make the next backoff longer.
  const newFailures = isBackingOff ? failures : failures + 1;
  clearTimeout(backoffTimers.get(load));
  backoffTimers.set(
    load,
    setTimeout(() => endBackoff([load]), backoffDelay(newFailures)),
  );
  state.setStatuses(
    new Map(state.statuses).set(load, { failures: newFailures, isBackingOff: true }),
  );
}

/**
 * Retries `request` with backoff if it rejects or resolves to a falsy value. With `isOnDemand`, retries only when a
 * screen opens or waits for the data.
 */
export function createRetryingLoader<Result>(
  request: () => Promise<Result>,
  { isOnDemand = false } = {},
): () => Promise<Result> {
  const load = () => {
    const inFlightRequest = request();
    requestsInFlight.set(load, inFlightRequest);
    const onSettled = (result?: unknown) => {
      // Ignores the result of an outdated request.
      if (requestsInFlight.get(load) !== inFlightRequest) return;
      requestsInFlight.delete(load);
      if (result) recordSuccess(load);
      else recordFailure(load);
    };
    inFlightRequest.then(onSettled, () => onSettled());
    return inFlightRequest;
  };
  if (isOnDemand) onDemandLoads.add(load);
  return load;
}

export const getRequestInFlight = <Result>(load: () => Promise<Result>) =>
  requestsInFlight.get(load) as Promise<Result> | undefined;

export const loadDeduplicated = <Result>(load: () => Promise<Result>) =>
  getRequestInFlight(load) ?? load();

export const hasLoaded = (load: Load) => state.statuses.get(load)?.failures === 0;

/** Calls `onLoaded` once the load has succeeded. The returned function cancels the wait. */
export function onceLoaded(load: Load, onLoaded: () => void): () => void {
  const waiter = { load };
  state.setWaiters([...state.waiters, waiter]);
  const stop = when(() => hasLoaded(load), onLoaded);
  return () => {
    stop();
    state.setWaiters(state.waiters.filter((each) => each !== waiter));
  };
}

const findFailedLoads = (isDue: (load: Load, status: LoadStatus) => boolean) =>
  [...state.statuses].flatMap(([load, status]) =>
    status.failures && isDue(load, status) ? load : [],
  );

function loadAll(loads: readonly Load[]) {
  for (const load of loads) loadDeduplicated(load).catch(() => {});
}

/**
 * Retries failed loads, because a new screen may need their data. Loads that have failed repeatedly wait until their
 * backoff has ended.
 */
export function retryFailedLoads() {
  const due = findFailedLoads(
    (_load, { failures, isBackingOff }) => failures === 1 || !isBackingOff,
  );
  endBackoff(due);
  loadAll(due);
}

/** Retries failed loads in the background until the returned function is called. */
export function startRetrying() {
  const isNeeded = (load: Load) =>
    !onDemandLoads.has(load) || state.waiters.some((waiter) => waiter.load === load);
  return reaction(
    () => findFailedLoads((load, { isBackingOff }) => !isBackingOff && isNeeded(load)),
    loadAll,
    { fireImmediately: true },
  );
}
