/** Ignores inherited properties, because a link can contain any text as `origin`, for example "constructor". */
export const getOwnValue = <Row>(table: Record<string, Row>, origin = ''): Row | undefined =>
  Object.hasOwn(table, origin) ? table[origin] : undefined;
