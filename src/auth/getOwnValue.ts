/**
 * Returns the entry for the feature that required the sign-in. A link can name any origin, so inherited properties such
 * as "constructor" must not match.
 */
export const getOwnValue = <Row>(table: Record<string, Row>, origin = ''): Row | undefined =>
  Object.hasOwn(table, origin) ? table[origin] : undefined;
