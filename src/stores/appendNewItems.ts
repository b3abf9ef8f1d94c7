/**
 * Appends the page's entries whose key the list lacks; duplicates within the page all stay.
 */
export function appendNewItems<Entry extends object>(
  list: readonly Entry[],
  page: readonly Entry[],
  keyOf: (item: Entry) => unknown = (item) => (item as { _id?: string })._id,
): Entry[] {
  const known = new Set(list.map(keyOf));
  return [...list, ...page.filter((item) => !known.has(keyOf(item)))];
}
