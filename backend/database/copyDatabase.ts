import { createDatabase, type Database } from './createDatabase';

/**
 * Copies plain objects and collections. `copies` maps each object to its copy, because an object can have several
 * references.
 */
function deepCopy(value: unknown, copies: Map<object, object>): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const existingCopy = copies.get(value);
  if (existingCopy) return existingCopy;
  if (Array.isArray(value)) {
    const list: unknown[] = [];
    copies.set(value, list);
    for (const item of value) list.push(deepCopy(item, copies));
    return list;
  }
  if (value instanceof Map) {
    const map = new Map();
    copies.set(value, map);
    for (const [key, item] of value) map.set(deepCopy(key, copies), deepCopy(item, copies));
    return map;
  }
  if (value instanceof Set) {
    const set = new Set();
    copies.set(value, set);
    for (const item of value) set.add(deepCopy(item, copies));
    return set;
  }
  const prototype = Object.getPrototypeOf(value);
  const isRecord = !prototype || !Object.getPrototypeOf(prototype);
  if (!isRecord) return value;
  const record = {};
  copies.set(value, record);
  copyFields(value, record, copies);
  return record;
}

function copyFields(source: object, target: object, copies: Map<object, object>) {
  // Skips functions, because a copied arrow function would still use the original repository.
  for (const [name, value] of Object.entries(source))
    if (typeof value !== 'function') Object.assign(target, { [name]: deepCopy(value, copies) });
}

/** Copies the database, except for the clock and the `shared` collections. */
export function copyDatabase(database: Database): Database {
  const copy = createDatabase(database.clock);
  const { queryKeysByList, searches, sharedLinks } = database;
  // Read requests change these collections, too.
  const shared = [queryKeysByList, searches, sharedLinks];
  const copies = new Map<object, object>(shared.map((each) => [each, each]));
  const repositories = Object.entries(database).flatMap(([name, source]) => {
    const isCollection = [Array, Map, Set].some((type) => source instanceof type);
    return typeof source === 'object' && !isCollection
      ? { source, target: copy[name as keyof Database] as object }
      : [];
  });
  // Registers all copies before filling them, because repositories refer to each other.
  for (const { source, target } of repositories) copies.set(source, target);
  for (const { source, target } of repositories) copyFields(source, target, copies);
  copyFields(database, copy, copies);
  return copy;
}
