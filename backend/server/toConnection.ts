export interface Paging {
  first?: number | null;
  after?: string | null;
}

interface ConnectionOptions<Item, Node> {
  /** Converts an item to a node. Called only for the items on the page. */
  toNode?: (item: Item, index: number) => Node;
  /** Returns the item's cursor, by default the index. Cursors must increase along the list. */
  getCursor?: (item: Item, index: number) => number;
}

export function toConnection<Item, Node = Item>(
  items: Item[],
  { first, after }: Paging,
  defaultSize: number,
  {
    toNode = (item) => item as unknown as Node,
    getCursor = (_item, index) => index,
  }: ConnectionOptions<Item, Node> = {},
) {
  const foundIndex = after
    ? items.findIndex((item, index) => getCursor(item, index) > Number(after))
    : 0;
  const start = foundIndex < 0 ? items.length : foundIndex;
  const end = Math.min(items.length, start + (first ?? defaultSize));
  const edges = items.slice(start, end).map((item, index) => ({
    cursor: String(getCursor(item, start + index)),
    node: toNode(item, start + index),
  }));
  return {
    edges,
    totalCount: items.length,
    pageInfo: { endCursor: edges.at(-1)?.cursor ?? null, hasNextPage: end < items.length },
  };
}
