import { compareStructural } from 'mobx';
import { isGiven } from '../net/given';
import { ownWordMs } from '../net/patience';
import { requestSession } from '../net/requestSession';
import { createStore, unobserved } from './createStore';

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;
const idOf = (piece: unknown) => {
  if (isPlain(piece)) return piece._id ?? piece.addressId ?? piece.paymentMethodId;
  return typeof piece === 'object' ? undefined : piece;
};

/** The entries of a list by their ids, or the members of a record by their names. Everything else is one piece. */
function piecesOf(value: unknown): Map<unknown, unknown> | undefined {
  if (isPlain(value)) return new Map(Object.entries(value));
  if (!Array.isArray(value)) return undefined;
  const entries = new Map(value.map((entry) => [idOf(entry), entry]));
  return entries.has(undefined) || entries.size < value.length ? undefined : entries;
}

/**
 * Does to `read` what has led from `before` to `after`, piece by piece: to each order of a list its status, and to the marks
 * of a user each by itself. What lies deeper is one piece. Where `read` says anything else than `before`, it is no old
 * reading but news, and stays.
 */
function redo(before: unknown, after: unknown, read: unknown, depth = 2): unknown {
  if (before === after) return read;
  const isList = Array.isArray(after);
  const none = isList ? [] : {};
  const [old, own, present] = [before ?? none, after, read ?? none].map(piecesOf);
  // An address or a card isn't put together from two.
  const id = isList ? undefined : idOf(after);
  const isOne = isList || (idOf(before) === id && (id === undefined || idOf(read) === id));
  if (!depth || !old || !own || !present || !isOne)
    return compareStructural(before ?? none, read ?? none) ? after : read;
  const pieces = new Map<unknown, unknown>();
  // A list keeps its order. What it lacks comes to its head or its end, as here.
  const [first] = own.keys();
  const inOrder = present.has(first) ? [present, own] : [own, present];
  for (const name of new Set(inOrder.flatMap((each) => [...each.keys()]))) {
    const piece = redo(old.get(name), own.get(name), present.get(name), depth - 1);
    if (piece !== undefined) pieces.set(name, piece);
  }
  return isList ? [...pieces.values()] : Object.fromEntries(pieces);
}

interface Change<Value> {
  before: Value;
  after: Value;
  userId: string;
  /** The request that tells the backend, if it doesn't know yet. */
  request?: Promise<unknown>;
  /** What is asked for until then may not know of it, by `performance.now()`. */
  countsUntil: number;
}

/** Nobody knows whether a change without an answer was taken: what is read from then on tells. */
const isTaken = (answer: unknown) =>
  answer !== undefined && (!isPlain(answer) || answer.status === undefined || isGiven(answer));

/**
 * For what the phone changes itself and also reads. Large services answer from copies that lag: until a minute after a change
 * was taken, it is done again to whatever is read. An answer that knows of it doesn't end that, as the next one may come
 * from another copy.
 */
export function createOwnWord<Value extends object>() {
  const noted = createStore({ changes: unobserved<readonly Change<Value>[]>([]) });
  return {
    note(before: Value, after: Value, request?: Promise<unknown>) {
      const now = performance.now();
      const change: Change<Value> = {
        before,
        after,
        userId: requestSession.userId(),
        request,
        countsUntil: request ? Number.POSITIVE_INFINITY : now + ownWordMs,
      };
      const end = (answer?: unknown) => {
        change.countsUntil = performance.now() + (isTaken(answer) ? ownWordMs : 0);
      };
      request?.then(end, () => end());
      // An answer that was asked for before may still be on its way.
      const isOver = ({ countsUntil }: Change<Value>) => countsUntil + ownWordMs < now;
      noted.setChanges([...noted.changes.filter((each) => !isOver(each)), change]);
    },
    /** Brings an answer that was asked for at that moment, by `performance.now()`, in step with what stands here. */
    heed: (read: Value, askedAt: number, userId = requestSession.userId()): Value =>
      noted.changes
        .filter((change) => askedAt < change.countsUntil && change.userId === userId)
        .reduce((value, { before, after }) => redo(before, after, value) as Value, read),
    /** The backend has heard of everything, or nobody will know. */
    hasArrived: () => Promise.allSettled(noted.changes.map(({ request }) => request)),
  };
}
