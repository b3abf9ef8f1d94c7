import { runInAction } from 'mobx';

let requestCount = 0;
/** When an answer was asked for that a store holds. What this phone has changed since is another object, and has no entry. */
const requestNumbers = new WeakMap<object, number>();

/** A list that has only grown is no change: it is as new as it was before. */
export function keepFreshness(grown: object, former: object) {
  const asked = requestNumbers.get(former);
  if (asked) requestNumbers.set(grown, asked);
}

/**
 * Brings an answer into a store, unless a newer word has come since it was asked for: another answer, or a change on this
 * phone. Nobody knows whether the answer knows of such a change, so it is asked for once more, unless `join` brings it in
 * step with what has become of `before`. Gives whether the store is up to date; `ask` gives nothing when it fails. Whoever
 * changes what is read makes another object of it.
 */
export async function loadLatest<Answer, Held extends object>(
  read: () => Held,
  ask: () => Promise<Answer | undefined>,
  write: (answer: Answer) => void,
  join?: (answer: Answer, before: Held) => Answer,
): Promise<boolean> {
  const before = read();
  const own = ++requestCount;
  const answer = await ask();
  if (answer === undefined) return false;
  const other = requestNumbers.get(read());
  const isChanged = !other && read() !== before;
  if (isChanged && !join) return loadLatest(read, ask, write);
  if (other && other > own) return true;
  runInAction(() => write(isChanged ? join!(answer, before) : answer));
  requestNumbers.set(read(), own);
  return true;
}
