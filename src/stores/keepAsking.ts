import { byReference, createStore } from './createStore';

type Load = () => Promise<unknown>;

const state = createStore({ missing: byReference<readonly Load[]>([]) });
const onTheirWay = new Map<Load, Promise<unknown>>();
/** Until when nobody asks again by themselves, by `performance.now()`. A server that stays down is asked ever less often. */
const pauses = new Map<Load, { end: number; nextMs: number }>();
const firstPauseMs = 5000;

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
      const others = state.missing.filter((each) => each !== load);
      state.setMissing(answer ? others : [...others, load]);
      if (answer) pauses.delete(load);
    };
    own.then(note, () => note());
    return own;
  };
  return load;
}

/** Asks, or waits for the answer that somebody else awaits already. */
export const askTogether = <Answer>(load: () => Promise<Answer>) =>
  (onTheirWay.get(load) as Promise<Answer> | undefined) ?? load();

/** For observers. */
export const countMissing = () => state.missing.length;

export function askForMissing() {
  const now = performance.now();
  for (const load of state.missing) {
    const { end, nextMs } = pauses.get(load) ?? { end: now, nextMs: firstPauseMs };
    if (onTheirWay.has(load) || now < end) continue;
    pauses.set(load, { end: now + nextMs, nextMs: 2 * nextMs });
    load().catch(() => {});
  }
}
