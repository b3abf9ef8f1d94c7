/** A list with the entries of one more page that it does not hold yet. */
export function appendNew<Entry extends object>(
  list: readonly Entry[],
  page: readonly Entry[],
  keyOf: (entry: Entry) => unknown = (entry) => (entry as { _id?: string })._id,
): Entry[] {
  const known = new Set(list.map(keyOf));
  return [...list, ...page.filter((entry) => !known.has(keyOf(entry)))];
}
