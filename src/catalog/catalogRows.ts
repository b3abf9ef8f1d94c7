/*
 * Turns a flat list of products into the rows of a grid that can share one list with full-width
 * sections. `toCatalogRows` first merges the custom cards into the products, then numbers the
 * cells and cuts them into rows. `reuseUnchangedRows` can afterwards compare the new rows with the
 * previous ones and keep the old objects where nothing changed.
 */
import type { ReactNode } from 'react';

/** What `FlashList` passes to `renderItem`, without the item. */
export interface RowRenderInfo {
  index: number;
  extraData?: unknown;
  target: string;
}
type Render = (info: RowRenderInfo) => ReactNode;

export interface SectionRow {
  type: 'SECTION';
  key: string;
  render: Render;
}

/**
 * Each call creates a new object, and `reuseUnchangedRows` returns section rows as they are.
 */
export const createSectionRow = (key: string, content: ReactNode): SectionRow => ({
  type: 'SECTION',
  key,
  render: () => content,
});

export interface CardNode {
  product?: { _id: string } | null;
}

/** `index` is the position in the whole grid. */
export interface VerticalListItemData<Card> {
  type: 'CATALOG_CARD';
  item: Card;
  index: number;
}

/** A cell without a product: a placeholder or a custom card of the screen. */
export interface CustomCatalogCard {
  type: 'CUSTOM_CATALOG_CARD';
  cardType: string;
  /**
   * The wanted position at first; after merging, the actual position in the grid.
   */
  index: number;
  meta?: { render: Render };
}

export type Cell<Card> = VerticalListItemData<Card> | CustomCatalogCard;

export interface CatalogRow<Card> {
  type: 'CATALOG';
  key: string;
  items: Cell<Card>[];
}

export type ListRow<Card> = SectionRow | CatalogRow<Card>;

/**
 * Has no `index`, because merging adds it. One object can therefore fill many cells.
 */
export const VERTICAL_ITEM_SKELETON_DATA = {
  type: 'CUSTOM_CATALOG_CARD',
  cardType: 'SKELETON',
} as const;
export type SkeletonItem = typeof VERTICAL_ITEM_SKELETON_DATA;

export const isVerticalListItemData = <Card>(
  cell: Cell<Card>,
): cell is VerticalListItemData<Card> => cell.type === 'CATALOG_CARD';

export const isSkeletonItem = (cell: { type: string; cardType?: string }) =>
  cell.type === VERTICAL_ITEM_SKELETON_DATA.type &&
  cell.cardType === VERTICAL_ITEM_SKELETON_DATA.cardType;

/**
 * Products may have no `type` at all, hence the `in` check.
 */
const isPlaceholder = (item: object): item is SkeletonItem =>
  'type' in item && item.type === VERTICAL_ITEM_SKELETON_DATA.type;

/** Inserts each custom card at its `index`, if the grid is long enough. */
function mergeDataWithCustomCards<Card extends object>(
  items: readonly (Card | SkeletonItem)[],
  customCards: readonly CustomCatalogCard[],
): Cell<Card>[] {
  const cells = items.map(
    (item, index): Cell<Card> =>
      isPlaceholder(item) ? { ...item, index } : { type: 'CATALOG_CARD', item, index },
  );
  // Going upwards keeps earlier insertions in place: the indexes 1 and 0 with two products give
  // own0, own1, P1, P2. Sorting a copy leaves the caller's array untouched.
  for (const card of [...customCards].sort((a, b) => a.index - b.index)) {
    // The length includes the cards inserted so far. An index equal to it is already too high:
    // with five products, index 5 is dropped.
    if (card.index < cells.length) cells.splice(card.index, 0, card);
  }
  // Each insertion shifts the cells behind it, so all are numbered anew, in copies.
  return cells.map((cell, index) => ({ ...cell, index }));
}

/**
 * Compares by identity, so an `item` counts as unchanged only if it is the same object.
 */
const isSameCell = (a: object, b: object = {}) =>
  Object.entries(a).every(([key, value]) => b[key as never] === value);

/** Reuses the previous object of an unchanged row, so that the list doesn't re-render the row. */
export const reuseUnchangedRows = <Card>(
  rows: readonly ListRow<Card>[],
  previousRows: readonly ListRow<Card>[],
): ListRow<Card>[] =>
  rows.map((row, index) => {
    // Rows are matched by position, not by key, so a row inserted at the top makes the rows below
    // it differ.
    const previousRow = previousRows[index];
    if (row.type !== 'CATALOG' || previousRow?.type !== 'CATALOG') return row;
    // Without the length check, a last row that grows from P5 to P5 and P6 could pass for
    // unchanged if the new row were the shorter one, and vice versa.
    const isUnchanged =
      row.items.length === previousRow.items.length &&
      row.items.every((cell, column) => isSameCell(cell, previousRow.items[column]));
    return isUnchanged ? previousRow : row;
  });

export function toCatalogRows<Card extends CardNode>(
  items: readonly (Card | SkeletonItem)[],
  customCards: readonly CustomCatalogCard[],
  numColumns: number,
): CatalogRow<Card>[] {
  const cells = mergeDataWithCustomCards(items, customCards);
  // Rounds up, so five cells in two columns make three rows, the last with a single cell.
  return Array.from({ length: Math.ceil(cells.length / numColumns) }, (_, rowIndex) => {
    const row = cells.slice(rowIndex * numColumns, (rowIndex + 1) * numColumns);
    const key = row
      .map((cell) => (isVerticalListItemData(cell) ? cell.item.product?._id : cell.index))
      .join('');
    // A null product adds nothing to the key. If the key ends up empty, the row's position
    // replaces it.
    return { type: 'CATALOG', key: key || String(rowIndex), items: row };
  });
}
