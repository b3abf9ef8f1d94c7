/**
 * Returns the table's entry for `origin`, the feature that required the sign-in. A link can contain any text as
 * `origin`, so inherited properties such as "constructor" are ignored.
 */
export const getOwnValue = <Row>(table: Record<string, Row>, origin = ''): Row | undefined =>
  Object.hasOwn(table, origin) ? table[origin] : undefined;
