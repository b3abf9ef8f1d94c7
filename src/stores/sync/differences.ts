/**
 * A structural diff of records and lists. Rolls back a change without losing later changes.
 *
 * ```ts
 * const changes = findDifferences(before, after);
 * const restored = rollBack(changes, currentValue); // keeps changes made by others
 * ```
 */

import { compareStructural } from 'mobx';

/**
 * A field name, or the id of an entry in a list. For example, the path to an order's status has two steps: the order's
 * id and "status".
 */
interface PathStep {
  key: unknown;
  isInList: boolean;
  /** The id of the record that contains the field. */
  recordId?: unknown;
  /** The id of the previous entry in the list. */
  previousKey?: unknown;
}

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

/** Returns `undefined` for values that can only be compared as a whole, such as lists with duplicate ids. */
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

/** A missing list or record equals an empty one. */
const emptyToUndefined = (value: unknown) =>
  (isPlainObject(value) || Array.isArray(value)) && !Object.keys(value).length ? undefined : value;
export const isSameOrBothEmpty = (a: unknown, b: unknown) =>
  compareStructural(emptyToUndefined(a), emptyToUndefined(b));

export const pathNames = ({ path }: Difference) => path.map(({ key }) => key);
export const hasSamePath = (a: Difference, b: Difference) =>
  isSameOrBothEmpty(pathNames(a), pathNames(b));

/** By default, looks two levels deep, for example at the status of each order in a list. */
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
  // Records with different ids are replaced as a whole. For example, the fields of two addresses must not be mixed.
  if (!depth || !oldEntries || !newEntries || (!isInList && recordIdOf(before) !== recordId))
    return isSameOrBothEmpty(before, after) ? [] : [{ path, before, after }];
  const previousKeys = new Map([oldEntries, newEntries].flatMap(withPreviousKeys));
  return [...previousKeys].flatMap(([key, previousKey]) =>
    findDifferences(oldEntries.get(key), newEntries.get(key), depth - 1, [
      ...path,
      { key, isInList, recordId, previousKey },
    ]),
  );
}

/** Returns a changed copy of `root`, or `root` itself if nothing changes. */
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
  // Moves the new entry from the end of the list to its place after `previousKey`.
  const keys = [...children.keys()].slice(0, -1);
  const index = previousKey === undefined ? 0 : keys.indexOf(previousKey) + 1 || keys.length;
  return [...entries.slice(0, index), newChild, ...entries.slice(index, -1)];
}

/** Records with an id are compared only by this id, because the backend may add or change fields. */
const isSameRecord = (a: unknown, b: unknown) =>
  recordIdOf(a) === undefined ? isSameOrBothEmpty(a, b) : recordIdOf(a) === recordIdOf(b);

export const rollBack = <Value>(changes: readonly Difference[], currentValue: Value) =>
  changes.reduce<unknown>(
    (value, { path, before, after }) =>
      changeAtPath(value, path, (current) => (isSameRecord(after, current) ? before : current)),
    currentValue,
  ) as Value;
