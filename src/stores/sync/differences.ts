import { compareStructural } from 'mobx';

/** Leads to an entry of a list by its id, or to a member of a record by its name. */
interface Step {
  name: unknown;
  isInList: boolean;
  /** The id of that record: another one has nothing to do with it. */
  of?: unknown;
  /** The entry before it. The first one has none. */
  previous?: unknown;
}

/** One thing of a record or a list that is not as before. */
export interface Difference {
  path: readonly Step[];
  before: unknown;
  after: unknown;
}

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

export const idOf = (piece: unknown) => {
  if (isPlain(piece)) return piece._id ?? piece.addressId ?? piece.paymentMethodId;
  return typeof piece === 'object' ? undefined : piece;
};

/** The entries of a list by their ids, or the members of a record by their names. Everything else is one piece. */
function entriesByKey(value: unknown): Map<unknown, unknown> | undefined {
  if (isPlain(value)) return new Map(Object.entries(value));
  if (!Array.isArray(value)) return undefined;
  const entries = new Map(value.map((entry) => [idOf(entry), entry]));
  return entries.has(undefined) || entries.size < value.length ? undefined : entries;
}

function withPrevious(pieces: Map<unknown, unknown>) {
  const names = [...pieces.keys()];
  return names.map((name, place) => [name, names[place - 1]] as const);
}

/** What is left out is as good as empty. */
const emptyToUndefined = (value: unknown) =>
  (isPlain(value) || Array.isArray(value)) && !Object.keys(value).length ? undefined : value;
export const isSame = (one: unknown, other: unknown) =>
  compareStructural(emptyToUndefined(one), emptyToUndefined(other));

/** Of each order in a list its status, and of a user each mark by itself. What lies deeper is one piece. */
export function differences(
  before: unknown,
  after: unknown,
  depth = 2,
  path: readonly Step[] = [],
): Difference[] {
  if (before === after) return [];
  const isInList = Array.isArray(after);
  const of = isInList ? undefined : idOf(after);
  const [old, own] = [before ?? (isInList ? [] : {}), after].map(entriesByKey);
  // An address or a card isn't put together from two.
  if (!depth || !old || !own || (!isInList && idOf(before) !== of))
    return isSame(before, after) ? [] : [{ path, before, after }];
  // What is gone has its place from before.
  const previous = new Map([old, own].flatMap(withPrevious));
  return [...previous].flatMap(([name, last]) =>
    differences(old.get(name), own.get(name), depth - 1, [
      ...path,
      { name, isInList, of, previous: last },
    ]),
  );
}

/** The same with something else at the end of the path. Where that leads nowhere, nothing changes. */
export function changeAt(
  whole: unknown,
  [step, ...rest]: readonly Step[],
  change: (present: unknown) => unknown,
): unknown {
  if (!step) return change(whole);
  const { name, isInList, of, previous } = step;
  const present = whole ?? (isInList ? [] : {});
  const pieces = entriesByKey(present);
  if (!pieces || Array.isArray(present) !== isInList) return whole;
  if (of !== undefined && idOf(present) !== of) return whole;
  const former = pieces.get(name);
  const piece = changeAt(former, rest, change);
  if (piece === former) return whole;
  if (piece === undefined) pieces.delete(name);
  else pieces.set(name, piece);
  if (!isInList) return Object.fromEntries(pieces);
  const entries = [...pieces.values()];
  if (former !== undefined || piece === undefined) return entries;
  // A new one has come last.
  const names = [...pieces.keys()].slice(0, -1);
  const place = previous === undefined ? 0 : names.indexOf(previous) + 1 || names.length;
  return [...entries.slice(0, place), piece, ...entries.slice(place, -1)];
}

/** The services may give a record back in other words. */
const isSameRecord = (one: unknown, other: unknown) =>
  idOf(one) === undefined ? isSame(one, other) : idOf(one) === idOf(other);

/** Takes back what has changed, as far as it still stands in `present`. */
export const rollBack = <Value>(changed: readonly Difference[], present: Value) =>
  changed.reduce<unknown>(
    (value, { path, before, after }) =>
      changeAt(value, path, (piece) => (isSameRecord(after, piece) ? before : piece)),
    present,
  ) as Value;
