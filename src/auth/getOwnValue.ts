/** The row of a table for the feature that asked for a sign-in. Links can name anything, also what no table holds. */
export const getOwnValue = <Row>(table: Record<string, Row>, origin = ''): Row | undefined =>
  Object.hasOwn(table, origin) ? table[origin] : undefined;
