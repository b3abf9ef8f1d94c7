import { isGiven } from '../net/given';
import { ownWordMs } from '../net/patience';
import { requestSession } from '../net/requestSession';
import { createStore, unobserved } from './createStore';
import { changeAt, type Difference, differences, idOf, isSame } from './differences';

/** What the phone has made of one thing, such as a consent, an entry of a list or the status of an order. */
interface Word extends Difference {
  userId: string;
  /** What a copy may say that hasn't heard of it. */
  outdated: readonly unknown[];
  /** What counts instead. */
  latest: unknown;
  /** What is asked for until then may not know of it, by `performance.now()`. */
  countsUntil: number;
}

/** Nobody knows whether a change without an answer was taken: what is read from then on tells. */
const isTaken = (answer: unknown) => {
  const { status } = (answer ?? {}) as { status?: number };
  return answer !== undefined && (status === undefined || isGiven({ status }));
};

const namesIn = ({ path }: Difference) => path.map(({ name }) => name);
const isOfSame = (one: Difference, other: Difference) => isSame(namesIn(one), namesIn(other));

/**
 * For what the phone changes itself and also reads. Large services answer from copies that lag: until a minute after a change
 * was taken, what was before doesn't come back by them. An answer that knows of it doesn't end that, as the next one may
 * come from another copy.
 *
 * There is one word on each thing, the latest. So a refusal and a lost answer end all that was said before: the services
 * have contradicted it, or nobody knows, and what is read from then on counts. What is neither the phone's word nor from
 * before it is somebody else's, and takes its place.
 */
export function createOwnWord<Value extends object>() {
  const noted = createStore({
    words: unobserved<readonly Word[]>([]),
    requests: unobserved<readonly Promise<unknown>[]>([]),
  });
  return {
    /** `request` tells the backend, if it doesn't know yet. */
    note(before: Value, after: Value, request?: Promise<unknown>) {
      const now = performance.now();
      const userId = requestSession.userId();
      const isMine = (word: Word) => word.userId === userId;
      const own = differences(before, after).map((difference): Word => {
        const earlier = noted.words.find((word) => isMine(word) && isOfSame(word, difference));
        const former = earlier ? [...earlier.outdated, earlier.after] : [];
        return {
          ...difference,
          userId,
          outdated: [...former, difference.before].filter((old) => !isSame(old, difference.after)),
          latest: difference.after,
          countsUntil: request ? Number.POSITIVE_INFINITY : now + ownWordMs,
        };
      });
      const isReplaced = (word: Word) => isMine(word) && own.some((each) => isOfSame(word, each));
      // An answer that was asked for before may still be on its way.
      const isOver = ({ countsUntil }: Word) => countsUntil + ownWordMs < now;
      const others = noted.words.filter((word) => !isReplaced(word) && !isOver(word));
      noted.setWords([...others, ...own]);

      if (!request) return;
      noted.setRequests([...noted.requests, request]);
      const end = (answer?: unknown) => {
        noted.setRequests(noted.requests.filter((each) => each !== request));
        for (const word of own) {
          word.countsUntil = performance.now() + (isTaken(answer) ? ownWordMs : 0);
          if (!isTaken(answer)) word.latest = word.before;
        }
      };
      request.then(end, () => end());
    },
    /** The backend has refused what follows from this entry: another phone may have changed it. */
    doubt(id: unknown) {
      const now = performance.now();
      for (const word of noted.words)
        if (namesIn(word)[0] === id) word.countsUntil = Math.min(word.countsUntil, now);
    },
    /** Brings an answer that was asked for at that moment, by `performance.now()`, in step with what stands here. */
    heed: (read: Value, askedAt: number, userId = requestSession.userId()): Value =>
      noted.words
        .filter((word) => askedAt < word.countsUntil && word.userId === userId)
        .reduce<unknown>(
          (value, word) =>
            changeAt(value, word.path, (piece) => {
              if (word.outdated.some((old) => isSame(old, piece))) return word.latest;
              // The same record in other words says nothing new, and may be cut short.
              if (piece !== undefined && idOf(piece) !== idOf(word.latest)) word.latest = piece;
              return piece;
            }),
          read,
        ) as Value,
    /** The backend has heard of everything, or nobody will know. */
    hasArrived: () => Promise.allSettled(noted.requests),
  };
}
