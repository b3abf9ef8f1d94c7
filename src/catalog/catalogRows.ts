import type { ReactNode } from 'react';

/** Where the list draws something: an ordinary cell, a sticky header or a measurement. */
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

/** A row that looks the same wherever the list draws it. */
export const createSectionRow = (key: string, content: ReactNode): SectionRow => ({
  type: 'SECTION',
  key,
  render: () => content,
});

export interface CardNode {
  product?: { _id: string } | null;
}

/** A cell that shows a product. Its index is its place in the whole grid. */
export interface VerticalListItemData<Card> {
  type: 'CATALOG_CARD';
  item: Card;
  index: number;
}

/** A cell that is no product: a placeholder, or a card that the screen draws itself. */
export interface CustomCatalogCard {
  type: 'CUSTOM_CATALOG_CARD';
  cardType: string;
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

/** Stands, several times over, for cards that are still to come. */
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

const isPlaceholder = (item: object): item is SkeletonItem =>
  'type' in item && item.type === VERTICAL_ITEM_SKELETON_DATA.type;

/** A custom card stands at the place it names as soon as the grid is long enough. */
function mergeDataWithCustomCards<Card extends object>(
  items: readonly (Card | SkeletonItem)[],
  customCards: readonly CustomCatalogCard[],
): Cell<Card>[] {
  const cells = items.map(
    (item, index): Cell<Card> =>
      isPlaceholder(item) ? { ...item, index } : { type: 'CATALOG_CARD', item, index },
  );
  for (const card of [...customCards].sort((a, b) => a.index - b.index)) {
    if (card.index < cells.length) cells.splice(card.index, 0, card);
  }
  return cells.map((cell, index) => ({ ...cell, index }));
}

const isSameCell = (a: object, b: object = {}) =>
  Object.entries(a).every(([key, value]) => b[key as never] === value);

/** Rows that stand where they stood, with the same cards, stay the same objects: a list draws the others only. */
export const reuseUnchangedRows = <Card>(
  rows: readonly ListRow<Card>[],
  previousRows: readonly ListRow<Card>[],
): ListRow<Card>[] =>
  rows.map((row, index) => {
    const previousRow = previousRows[index];
    if (row.type !== 'CATALOG' || previousRow?.type !== 'CATALOG') return row;
    const isUnchanged =
      row.items.length === previousRow.items.length &&
      row.items.every((cell, column) => isSameCell(cell, previousRow.items[column]));
    return isUnchanged ? previousRow : row;
  });

/** Cuts the cards of a list into rows. */
export function toCatalogRows<Card extends CardNode>(
  items: readonly (Card | SkeletonItem)[],
  customCards: readonly CustomCatalogCard[],
  numColumns: number,
): CatalogRow<Card>[] {
  const cells = mergeDataWithCustomCards(items, customCards);
  return Array.from({ length: Math.ceil(cells.length / numColumns) }, (_, rowIndex) => {
    const row = cells.slice(rowIndex * numColumns, (rowIndex + 1) * numColumns);
    const key = row
      .map((cell) => (isVerticalListItemData(cell) ? cell.item.product?._id : cell.index))
      .join('');
    return { type: 'CATALOG', key: key || String(rowIndex), items: row };
  });
}
