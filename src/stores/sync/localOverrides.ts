import { requestSession } from '../../net/requestSession';
import { replicaLagMs } from '../../net/timeouts';
import { isSuccess } from '../../net/unwrap';
import { createStore, unobserved } from '../createStore';
import { changeAt, type Difference, differences, idOf, isSame } from './differences';

/** What the phone has made of one thing, such as a consent, an entry of a list or the status of an order. */
interface LocalOverride extends Difference {
  userId: string;
  /** What a copy may say that hasn't heard of it. */
  staleValues: readonly unknown[];
  /** What counts instead. */
  value: unknown;
  /** What is asked for until then may not know of it, by `performance.now()`. */
  expiresAt: number;
}

/** Nobody knows whether a change without an answer was taken: what is read from then on tells. */
const isChangeAccepted = (answer: unknown) => {
  const { status } = (answer ?? {}) as { status?: number };
  return answer !== undefined && (status === undefined || isSuccess({ status }));
};

const pathNames = ({ path }: Difference) => path.map(({ name }) => name);
const hasSamePath = (one: Difference, other: Difference) =>
  isSame(pathNames(one), pathNames(other));

/**
 * For what the phone changes itself and also reads. Large services answer from copies that lag: until a minute after a change
 * was taken, what was before doesn't come back by them. An answer that knows of it doesn't end that, as the next one may
 * come from another copy.
 *
 * There is one word on each thing, the latest. So a refusal and a lost answer end all that was said before: the services
 * have contradicted it, or nobody knows, and what is read from then on counts. What is neither the phone's word nor from
 * before it is somebody else's, and takes its place.
 */
export function createLocalOverrides<Value extends object>() {
  const noted = createStore({
    words: unobserved<readonly LocalOverride[]>([]),
    requests: unobserved<readonly Promise<unknown>[]>([]),
  });
  return {
    /** `request` tells the backend, if it doesn't know yet. */
    record(before: Value, after: Value, request?: Promise<unknown>) {
      const now = performance.now();
      const userId = requestSession.userId();
      const isMine = (word: LocalOverride) => word.userId === userId;
      const own = differences(before, after).map((difference): LocalOverride => {
        const earlier = noted.words.find((word) => isMine(word) && hasSamePath(word, difference));
        const former = earlier ? [...earlier.staleValues, earlier.after] : [];
        return {
          ...difference,
          userId,
          staleValues: [...former, difference.before].filter(
            (old) => !isSame(old, difference.after),
          ),
          value: difference.after,
          expiresAt: request ? Number.POSITIVE_INFINITY : now + replicaLagMs,
        };
      });
      const isReplaced = (word: LocalOverride) =>
        isMine(word) && own.some((each) => hasSamePath(word, each));
      // An answer that was asked for before may still be on its way.
      const isOver = ({ expiresAt: countsUntil }: LocalOverride) =>
        countsUntil + replicaLagMs < now;
      const others = noted.words.filter((word) => !isReplaced(word) && !isOver(word));
      noted.setWords([...others, ...own]);

      if (!request) return;
      noted.setRequests([...noted.requests, request]);
      const end = (answer?: unknown) => {
        noted.setRequests(noted.requests.filter((each) => each !== request));
        for (const word of own) {
          word.expiresAt = performance.now() + (isChangeAccepted(answer) ? replicaLagMs : 0);
          if (!isChangeAccepted(answer)) word.value = word.before;
        }
      };
      request.then(end, () => end());
    },
    /** The backend has refused what follows from this entry: another phone may have changed it. */
    expire(id: unknown) {
      const now = performance.now();
      for (const word of noted.words)
        if (pathNames(word)[0] === id) word.expiresAt = Math.min(word.expiresAt, now);
    },
    /** Brings an answer that was asked for at that moment, by `performance.now()`, in step with what stands here. */
    applyTo: (read: Value, askedAt: number, userId = requestSession.userId()): Value =>
      noted.words
        .filter((word) => askedAt < word.expiresAt && word.userId === userId)
        .reduce<unknown>(
          (value, word) =>
            changeAt(value, word.path, (piece) => {
              if (word.staleValues.some((old) => isSame(old, piece))) return word.value;
              // The same record in other words says nothing new, and may be cut short.
              if (piece !== undefined && idOf(piece) !== idOf(word.value)) word.value = piece;
              return piece;
            }),
          read,
        ) as Value,
    /** The backend has heard of everything, or nobody will know. */
    whenSettled: () => Promise.allSettled(noted.requests),
  };
}
