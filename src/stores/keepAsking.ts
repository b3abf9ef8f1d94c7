import { byReference, createStore } from './createStore';

type Load = () => Promise<unknown>;

/** Whether the latest answer came. */
const state = createStore({ outcomes: byReference<ReadonlyMap<Load, boolean>>(new Map()) });
const onTheirWay = new Map<Load, Promise<unknown>>();
/** Until when nobody asks again by themselves, by `performance.now()`. A server that stays down is asked ever less often. */
const pauses = new Map<Load, { end: number; nextMs: number }>();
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
      // The server is back, perhaps for the others as well.
      if (answer && state.outcomes.get(load) === false) pauses.clear();
      state.setOutcomes(new Map(state.outcomes).set(load, Boolean(answer)));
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

/** For observers. */
export const listMissing = () =>
  [...state.outcomes].flatMap(([load, cameLast]) => (cameLast ? [] : [load]));

export function askForMissing() {
  const now = performance.now();
  for (const load of listMissing()) {
    const { end, nextMs } = pauses.get(load) ?? { end: now, nextMs: firstPauseMs };
    if (awaited(load) || now < end) continue;
    pauses.set(load, { end: now + nextMs, nextMs: Math.min(2 * nextMs, longestPauseMs) });
    load().catch(() => {});
  }
}
