import { reaction, runInAction, when } from 'mobx';
import { backoffDelay } from '../../platform/backoffDelay';
import { byReference, createStore } from '../createStore';

type Load = () => Promise<unknown>;

const state = createStore({
  /** How often each has failed since it came last. */
  failures: byReference<ReadonlyMap<Load, number>>(new Map()),
  /** What has failed a while ago, and is not to be asked for again by itself yet. */
  backingOff: byReference<ReadonlySet<Load>>(new Set()),
  /** One entry for each screen that waits. */
  waiters: byReference<readonly { load: Load }[]>([]),
});
const requestsInFlight = new Map<Load, Promise<unknown>>();
const backoffTimers = new Map<Load, ReturnType<typeof setTimeout>>();
const onDemandLoads = new Set<Load>();

function startBackoff(load: Load, failures: number) {
  clearTimeout(backoffTimers.get(load));
  state.setBackingOff(new Set([...state.backingOff, load]));
  const endBackoff = () =>
    state.setBackingOff(new Set([...state.backingOff].filter((each) => each !== load)));
  backoffTimers.set(load, setTimeout(endBackoff, backoffDelay(failures)));
}

/**
 * For what any screen may need and only the start asks for. `request` ends with nothing when it fails; from then on the
 * answer is missing, until a later request brings it. With `isOnDemand` the next one leaves only when another screen
 * opens, or while one waits for it.
 */
export function createRetryingLoader<Result>(
  request: () => Promise<Result>,
  { isOnDemand = false } = {},
): () => Promise<Result> {
  const load = () => {
    const inFlightRequest = request();
    requestsInFlight.set(load, inFlightRequest);
    const onSettled = (result?: unknown) => {
      // A later request decides.
      if (requestsInFlight.get(load) !== inFlightRequest) return;
      requestsInFlight.delete(load);
      const previousFailures = state.failures.get(load) ?? 0;
      // Whoever has asked during the pause makes the next one no longer.
      const failures = result ? 0 : previousFailures + (state.backingOff.has(load) ? 0 : 1);
      runInAction(() => {
        state.setFailures(new Map(state.failures).set(load, failures));
        if (failures) startBackoff(load, failures);
        // The server is back, perhaps for the others as well.
        else if (previousFailures) state.setBackingOff(new Set());
      });
    };
    inFlightRequest.then(onSettled, () => onSettled());
    return inFlightRequest;
  };
  if (isOnDemand) onDemandLoads.add(load);
  return load;
}

/** The answer that somebody awaits already. */
export const getRequestInFlight = <Result>(load: () => Promise<Result>) =>
  requestsInFlight.get(load) as Promise<Result> | undefined;

/** Asks, unless somebody has done so and still waits. */
export const loadDeduplicated = <Result>(load: () => Promise<Result>) =>
  getRequestInFlight(load) ?? load();

/** For observers. */
export const hasLoaded = (load: Load) => state.failures.get(load) === 0;

/** For a screen that can't go on without it. Gives what ends the wait. */
export function onceLoaded(load: Load, onLoaded: () => void): () => void {
  const wait = { load };
  state.setWaiters([...state.waiters, wait]);
  const stop = when(() => hasLoaded(load), onLoaded);
  return () => {
    stop();
    state.setWaiters(state.waiters.filter((each) => each !== wait));
  };
}

const findFailedLoads = (isDue: (load: Load, failures: number) => boolean) =>
  [...state.failures].flatMap(([load, failures]) =>
    failures && isDue(load, failures) ? load : [],
  );

function loadAll(loads: readonly Load[]) {
  for (const load of loads) loadDeduplicated(load).catch(() => {});
}

/** For a screen that opens, and may need any of it. A single failure may have been a hiccup, which nobody has to sit out. */
export function retryFailedLoads() {
  const due = findFailedLoads((load, failures) => failures === 1 || !state.backingOff.has(load));
  state.setBackingOff(new Set([...state.backingOff].filter((load) => !due.includes(load))));
  loadAll(due);
}

/** Asks again for what is missing after each pause, until the returned function is called. */
export function startRetrying() {
  const isNeeded = (load: Load) =>
    !onDemandLoads.has(load) || state.waiters.some((wait) => wait.load === load);
  return reaction(
    () => findFailedLoads((load) => !state.backingOff.has(load) && isNeeded(load)),
    loadAll,
    {
      fireImmediately: true,
    },
  );
}
