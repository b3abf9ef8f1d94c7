import { byReference, createStore } from './createStore';

type Load = () => Promise<unknown>;

const state = createStore({
  /** Whether the latest answer came. */
  outcomes: byReference<ReadonlyMap<Load, boolean>>(new Map()),
  /** What was asked for a moment ago, and is not to be asked for again by itself. */
  resting: byReference<ReadonlySet<Load>>(new Set()),
});
const onTheirWay = new Map<Load, Promise<unknown>>();
/** How long each rests the next time. A server that stays down is asked ever less often. */
const nextPauses = new Map<Load, number>();
const firstPauseMs = 5000;
/** It may have recovered. */
const longestPauseMs = 60_000;

/**
 * For what any screen may need and only the start asks for. `request` ends with nothing when it fails; from then on the
 * answer is missing, until a later request brings it.
 */
export function keepAsking<Answer>(request: () => Promise<Answer>): () => Promise<Answer> {
  const load = () => {
    const own = request();
    onTheirWay.set(load, own);
    const note = (answer?: unknown) => {
      // A later request decides.
      if (onTheirWay.get(load) !== own) return;
      onTheirWay.delete(load);
      const wasMissing = state.outcomes.get(load) === false;
      state.setOutcomes(new Map(state.outcomes).set(load, Boolean(answer)));
      if (!answer || !wasMissing) return;
      // The server is back, perhaps for the others as well.
      nextPauses.clear();
      state.setResting(new Set());
    };
    own.then(note, () => note());
    return own;
  };
  return load;
}

/** The answer that somebody awaits already. */
export const awaited = <Answer>(load: () => Promise<Answer>) =>
  onTheirWay.get(load) as Promise<Answer> | undefined;

/** Asks, unless somebody has done so and still waits. */
export const askTogether = <Answer>(load: () => Promise<Answer>) => awaited(load) ?? load();

/** For observers. */
export const hasCome = (load: Load) => state.outcomes.get(load) === true;

/** What to ask for now. Observers hear of each failure, and when a pause is over. */
export const listMissing = () =>
  [...state.outcomes].flatMap(([load, cameLast]) =>
    cameLast || state.resting.has(load) ? [] : [load],
  );

function rest(load: Load) {
  const ms = nextPauses.get(load) ?? firstPauseMs;
  nextPauses.set(load, Math.min(2 * ms, longestPauseMs));
  state.setResting(new Set(state.resting).add(load));
  const end = () => state.setResting(new Set([...state.resting].filter((other) => other !== load)));
  setTimeout(end, ms);
}

export function askForMissing() {
  for (const load of listMissing()) {
    if (awaited(load)) continue;
    rest(load);
    load().catch(() => {});
  }
}
