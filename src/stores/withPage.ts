/** A list after one more page: the first replaces it, a later one adds the entries that it does not hold yet. */
export function withPage<Entry>(
  list: readonly Entry[],
  page: readonly Entry[],
  offset: number,
  keyOf: (entry: Entry) => unknown = (entry) => (entry as { _id?: string })._id,
): Entry[] {
  if (!offset) return [...page];
  const known = new Set(list.map(keyOf));
  return [...list, ...page.filter((entry) => !known.has(keyOf(entry)))];
}
