import { reaction, runInAction, when } from 'mobx';
import { backoffDelay } from '../../platform/backoffDelay';
import { byReference, createStore } from '../createStore';

type Load = () => Promise<unknown>;

const state = createStore({
  /** How often each has failed since it came last. */
  failures: byReference<ReadonlyMap<Load, number>>(new Map()),
  /** What has failed a while ago, and is not to be asked for again by itself yet. */
  resting: byReference<ReadonlySet<Load>>(new Set()),
  /** One entry for each screen that waits. */
  waits: byReference<readonly { load: Load }[]>([]),
});
const requestsInFlight = new Map<Load, Promise<unknown>>();
const backoffTimers = new Map<Load, ReturnType<typeof setTimeout>>();
const onDemandLoads = new Set<Load>();

function rest(load: Load, failures: number) {
  clearTimeout(backoffTimers.get(load));
  state.setResting(new Set([...state.resting, load]));
  const end = () => state.setResting(new Set([...state.resting].filter((other) => other !== load)));
  backoffTimers.set(load, setTimeout(end, backoffDelay(failures)));
}

/**
 * For what any screen may need and only the start asks for. `request` ends with nothing when it fails; from then on the
 * answer is missing, until a later request brings it. With `isSeldomNeeded` the next one leaves only when another screen
 * opens, or while one waits for it.
 */
export function createRetryingLoader<Answer>(
  request: () => Promise<Answer>,
  { isSeldomNeeded = false } = {},
): () => Promise<Answer> {
  const load = () => {
    const own = request();
    requestsInFlight.set(load, own);
    const note = (answer?: unknown) => {
      // A later request decides.
      if (requestsInFlight.get(load) !== own) return;
      requestsInFlight.delete(load);
      const before = state.failures.get(load) ?? 0;
      // Whoever has asked during the pause makes the next one no longer.
      const failures = answer ? 0 : before + (state.resting.has(load) ? 0 : 1);
      runInAction(() => {
        state.setFailures(new Map(state.failures).set(load, failures));
        if (failures) rest(load, failures);
        // The server is back, perhaps for the others as well.
        else if (before) state.setResting(new Set());
      });
    };
    own.then(note, () => note());
    return own;
  };
  if (isSeldomNeeded) onDemandLoads.add(load);
  return load;
}

/** The answer that somebody awaits already. */
export const inFlight = <Answer>(load: () => Promise<Answer>) =>
  requestsInFlight.get(load) as Promise<Answer> | undefined;

/** Asks, unless somebody has done so and still waits. */
export const loadDeduplicated = <Answer>(load: () => Promise<Answer>) => inFlight(load) ?? load();

/** For observers. */
export const hasLoaded = (load: Load) => state.failures.get(load) === 0;

/** For a screen that can't go on without it. Gives what ends the wait. */
export function onceLoaded(load: Load, onCome: () => void): () => void {
  const wait = { load };
  state.setWaits([...state.waits, wait]);
  const stop = when(() => hasLoaded(load), onCome);
  return () => {
    stop();
    state.setWaits(state.waits.filter((each) => each !== wait));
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
export function loadMissing() {
  const due = findFailedLoads((load, failures) => failures === 1 || !state.resting.has(load));
  state.setResting(new Set([...state.resting].filter((load) => !due.includes(load))));
  loadAll(due);
}

/** Asks again for what is missing after each pause, until the returned function is called. */
export function startRetrying() {
  const isNeeded = (load: Load) =>
    !onDemandLoads.has(load) || state.waits.some((wait) => wait.load === load);
  return reaction(
    () => findFailedLoads((load) => !state.resting.has(load) && isNeeded(load)),
    loadAll,
    {
      fireImmediately: true,
    },
  );
}
