import { runInAction } from 'mobx';

let moment = 0;
/** When an answer was asked for that a store holds. What this phone has changed since is another object, and has no entry. */
const askedAt = new WeakMap<object, number>();

/** A list that has only grown is no change: it is as new as it was before. */
export function noteGrowth(grown: object, former: object) {
  const asked = askedAt.get(former);
  if (asked) askedAt.set(grown, asked);
}

/**
 * Brings an answer into a store, unless a newer word has come since it was asked for: another answer, or a change on this
 * phone. Nobody knows whether the answer knows of such a change, so it is asked for once more, unless `join` brings it in
 * step with what has become of `before`. Gives whether the store is up to date; `ask` gives nothing when it fails. Whoever
 * changes what is read makes another object of it.
 */
export async function takeNewest<Answer, Held extends object>(
  read: () => Held,
  ask: () => Promise<Answer | undefined>,
  write: (answer: Answer) => void,
  join?: (answer: Answer, before: Held) => Answer,
): Promise<boolean> {
  const before = read();
  const own = ++moment;
  const answer = await ask();
  if (answer === undefined) return false;
  const other = askedAt.get(read());
  const isChanged = !other && read() !== before;
  if (isChanged && !join) return takeNewest(read, ask, write);
  if (other && other > own) return true;
  runInAction(() => write(isChanged ? join!(answer, before) : answer));
  askedAt.set(read(), own);
  return true;
}
