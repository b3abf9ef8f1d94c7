export interface Paging {
  first?: number | null;
  after?: string | null;
}

interface ConnectionOptions<Item, Node> {
  /** What an item is shown as; asked only for those on the page. */
  nodeOf?: (item: Item, at: number) => Node;
  /**
   * Grows along the list and stays with its item: the next page starts right even when items before it have
   * gone meanwhile. Without this lists must not change.
   */
  placeOf?: (item: Item, at: number) => number;
}

/** One page of a list. */
export function toConnection<Item, Node = Item>(
  items: Item[],
  { first, after }: Paging,
  usualSize: number,
  {
    nodeOf = (item) => item as unknown as Node,
    placeOf = (_item, at) => at,
  }: ConnectionOptions<Item, Node> = {},
) {
  const found = after ? items.findIndex((item, at) => placeOf(item, at) > Number(after)) : 0;
  const start = found < 0 ? items.length : found;
  const end = Math.min(items.length, start + (first ?? usualSize));
  const edges = items.slice(start, end).map((item, at) => ({
    cursor: String(placeOf(item, start + at)),
    node: nodeOf(item, start + at),
  }));
  return {
    edges,
    totalCount: items.length,
    pageInfo: { endCursor: edges.at(-1)?.cursor ?? null, hasNextPage: end < items.length },
  };
}
