/*
 * Checks how products and extra cards are laid out in rows of two, and which keys the rows get.
 * The rows are reduced to short labels, so that each expected grid can be read at a glance.
 */
import {
  type CustomCatalogCard,
  isVerticalListItemData,
  toCatalogRows,
  VERTICAL_ITEM_SKELETON_DATA,
} from './catalogRows';

/**
 * The ids start at P1, but the cell indexes at 0.
 */
const products = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ product: { _id: `P${index + 1}` } }));
const customCard = (index: number): CustomCatalogCard => ({
  type: 'CUSTOM_CATALOG_CARD',
  cardType: `own${index}`,
  index,
});
const toLabels = (rows: ReturnType<typeof toCatalogRows>) =>
  rows.map(({ items }) =>
    items.map((cell) => (isVerticalListItemData(cell) ? cell.item.product?._id : cell.cardType)),
  );

test.each([
  [
    'inserts an extra card between the products',
    [2],
    5,
    [
      ['P1', 'P2'],
      ['own2', 'P3'],
      ['P4', 'P5'],
    ],
  ],
  ['omits an extra card if its index is too high', [5], 5, [['P1', 'P2'], ['P3', 'P4'], ['P5']]],
  [
    'sorts extra cards by their index',
    [1, 0],
    2,
    [
      ['own0', 'own1'],
      ['P1', 'P2'],
    ],
  ],
])('%s', (_label, wanted, count, rows) => {
  const result = toCatalogRows(products(count), wanted.map(customCard), 2);
  expect(toLabels(result)).toEqual(rows);
  // After the insertions, the indexes must still run through the whole grid without gaps or
  // repeats.
  expect(result.flatMap(({ items }) => items.map(({ index }) => index))).toEqual(
    rows.flat().map((_, index) => index),
  );
});

test('uses product ids as row keys, and cell indexes for placeholders', () => {
  const items = [...products(2), VERTICAL_ITEM_SKELETON_DATA, VERTICAL_ITEM_SKELETON_DATA];
  // The second row holds the cells 2 and 3, hence the key "23".
  expect(toCatalogRows(items, [], 2).map(({ key }) => key)).toEqual(['P1P2', '23']);
});
