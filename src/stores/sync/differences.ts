import { compareStructural } from 'mobx';

/** Leads to an entry of a list by its id, or to a member of a record by its name. */
interface PathStep {
  key: unknown;
  isInList: boolean;
  /** The id of that record: another one has nothing to do with it. */
  recordId?: unknown;
  /** The entry before it. The first one has none. */
  previousKey?: unknown;
}

/** One thing of a record or a list that is not as before. */
export interface Difference {
  path: readonly PathStep[];
  before: unknown;
  after: unknown;
}

const isPlainObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

export const recordIdOf = (value: unknown) => {
  if (isPlainObject(value)) return value._id ?? value.addressId ?? value.paymentMethodId;
  return typeof value === 'object' ? undefined : value;
};

/** The entries of a list by their ids, or the members of a record by their names. Everything else is one piece. */
function entriesByKey(value: unknown): Map<unknown, unknown> | undefined {
  if (isPlainObject(value)) return new Map(Object.entries(value));
  if (!Array.isArray(value)) return undefined;
  const entries = new Map(value.map((entry) => [recordIdOf(entry), entry]));
  return entries.has(undefined) || entries.size < value.length ? undefined : entries;
}

function withPreviousKeys(entries: Map<unknown, unknown>) {
  const keys = [...entries.keys()];
  return keys.map((key, index) => [key, keys[index - 1]] as const);
}

/** What is left out is as good as empty. */
const emptyToUndefined = (value: unknown) =>
  (isPlainObject(value) || Array.isArray(value)) && !Object.keys(value).length ? undefined : value;
export const isSameOrBothEmpty = (a: unknown, b: unknown) =>
  compareStructural(emptyToUndefined(a), emptyToUndefined(b));

/** Of each order in a list its status, and of a user each mark by itself. What lies deeper is one piece. */
export function findDifferences(
  before: unknown,
  after: unknown,
  depth = 2,
  path: readonly PathStep[] = [],
): Difference[] {
  if (before === after) return [];
  const isInList = Array.isArray(after);
  const recordId = isInList ? undefined : recordIdOf(after);
  const [oldEntries, newEntries] = [before ?? (isInList ? [] : {}), after].map(entriesByKey);
  // An address or a card isn't put together from two.
  if (!depth || !oldEntries || !newEntries || (!isInList && recordIdOf(before) !== recordId))
    return isSameOrBothEmpty(before, after) ? [] : [{ path, before, after }];
  // What is gone has its place from before.
  const previousKeys = new Map([oldEntries, newEntries].flatMap(withPreviousKeys));
  return [...previousKeys].flatMap(([key, previousKey]) =>
    findDifferences(oldEntries.get(key), newEntries.get(key), depth - 1, [
      ...path,
      { key, isInList, recordId, previousKey },
    ]),
  );
}

/** The same with something else at the end of the path. Where that leads nowhere, nothing changes. */
export function changeAtPath(
  root: unknown,
  [step, ...rest]: readonly PathStep[],
  change: (currentValue: unknown) => unknown,
): unknown {
  if (!step) return change(root);
  const { key, isInList, recordId, previousKey } = step;
  const currentValue = root ?? (isInList ? [] : {});
  const children = entriesByKey(currentValue);
  if (!children || Array.isArray(currentValue) !== isInList) return root;
  if (recordId !== undefined && recordIdOf(currentValue) !== recordId) return root;
  const oldChild = children.get(key);
  const newChild = changeAtPath(oldChild, rest, change);
  if (newChild === oldChild) return root;
  if (newChild === undefined) children.delete(key);
  else children.set(key, newChild);
  if (!isInList) return Object.fromEntries(children);
  const entries = [...children.values()];
  if (oldChild !== undefined || newChild === undefined) return entries;
  // A new one has come last.
  const keys = [...children.keys()].slice(0, -1);
  const index = previousKey === undefined ? 0 : keys.indexOf(previousKey) + 1 || keys.length;
  return [...entries.slice(0, index), newChild, ...entries.slice(index, -1)];
}

/** The services may give a record back in other words. */
const isSameRecord = (a: unknown, b: unknown) =>
  recordIdOf(a) === undefined ? isSameOrBothEmpty(a, b) : recordIdOf(a) === recordIdOf(b);

/** Takes back what has changed, as far as it still stands in `currentValue`. */
export const rollBack = <Value>(changes: readonly Difference[], currentValue: Value) =>
  changes.reduce<unknown>(
    (value, { path, before, after }) =>
      changeAtPath(value, path, (current) => (isSameRecord(after, current) ? before : current)),
    currentValue,
  ) as Value;
