import { reaction, runInAction, when } from 'mobx';
import { pauseAfterFailure } from '../platform/pauseAfterFailure';
import { byReference, createStore } from './createStore';

type Load = () => Promise<unknown>;

const state = createStore({
  /** How often each has failed since it came last. */
  failures: byReference<ReadonlyMap<Load, number>>(new Map()),
  /** What has failed a while ago, and is not to be asked for again by itself yet. */
  resting: byReference<ReadonlySet<Load>>(new Set()),
  /** One entry for each screen that waits. */
  waits: byReference<readonly { load: Load }[]>([]),
});
const onTheirWay = new Map<Load, Promise<unknown>>();
const pauses = new Map<Load, ReturnType<typeof setTimeout>>();
const seldomNeeded = new Set<Load>();

function rest(load: Load, failures: number) {
  clearTimeout(pauses.get(load));
  state.setResting(new Set([...state.resting, load]));
  const end = () => state.setResting(new Set([...state.resting].filter((other) => other !== load)));
  pauses.set(load, setTimeout(end, pauseAfterFailure(failures)));
}

/**
 * For what any screen may need and only the start asks for. `request` ends with nothing when it fails; from then on the
 * answer is missing, until a later request brings it. With `isSeldomNeeded` the next one leaves only when another screen
 * opens, or while one waits for it.
 */
export function keepAsking<Answer>(
  request: () => Promise<Answer>,
  { isSeldomNeeded = false } = {},
): () => Promise<Answer> {
  const load = () => {
    const own = request();
    onTheirWay.set(load, own);
    const note = (answer?: unknown) => {
      // A later request decides.
      if (onTheirWay.get(load) !== own) return;
      onTheirWay.delete(load);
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
  if (isSeldomNeeded) seldomNeeded.add(load);
  return load;
}

/** The answer that somebody awaits already. */
export const awaited = <Answer>(load: () => Promise<Answer>) =>
  onTheirWay.get(load) as Promise<Answer> | undefined;

/** Asks, unless somebody has done so and still waits. */
export const askTogether = <Answer>(load: () => Promise<Answer>) => awaited(load) ?? load();

/** For observers. */
export const hasCome = (load: Load) => state.failures.get(load) === 0;

/** For a screen that can't go on without it. Gives what ends the wait. */
export function waitFor(load: Load, onCome: () => void): () => void {
  const wait = { load };
  state.setWaits([...state.waits, wait]);
  const stop = when(() => hasCome(load), onCome);
  return () => {
    stop();
    state.setWaits(state.waits.filter((each) => each !== wait));
  };
}

const listMissing = (isDue: (load: Load, failures: number) => boolean) =>
  [...state.failures].flatMap(([load, failures]) =>
    failures && isDue(load, failures) ? load : [],
  );

function askFor(loads: readonly Load[]) {
  for (const load of loads) askTogether(load).catch(() => {});
}

/** For a screen that opens, and may need any of it. A single failure may have been a hiccup, which nobody has to sit out. */
export function askForMissing() {
  const due = listMissing((load, failures) => failures === 1 || !state.resting.has(load));
  state.setResting(new Set([...state.resting].filter((load) => !due.includes(load))));
  askFor(due);
}

/** Asks again for what is missing after each pause, until the returned function is called. */
export function goOnAsking() {
  const isNeeded = (load: Load) =>
    !seldomNeeded.has(load) || state.waits.some((wait) => wait.load === load);
  return reaction(() => listMissing((load) => !state.resting.has(load) && isNeeded(load)), askFor, {
    fireImmediately: true,
  });
}
