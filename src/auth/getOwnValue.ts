/**
 * Returns the entry for `origin`, the feature that required the sign-in. Ignores inherited properties such as
 * "constructor", because a link can name any origin.
 */
export const getOwnValue = <Row>(table: Record<string, Row>, origin = ''): Row | undefined =>
  Object.hasOwn(table, origin) ? table[origin] : undefined;
