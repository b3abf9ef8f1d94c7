/*
 * Checks how products are split into rows and where titles land, using categories with 20, 1, 4
 * and no products.
 */
import { createBestDealRows } from './createBestDealRows';

const category = (_id: number, kr: string) =>
  ({ _id, largeCategoryNames: { en: '', kr }, mediumCategories: [] }) as never;
const products = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ _id: `${index}` }));

test('creates up to three rows for each category, and a title if the category has several products', () => {
  const categories = [
    category(1, '식품'),
    category(2, '펫용품'),
    category(3, '생활용품'),
    category(4, '뷰티'),
  ];
  // The fourth category has no entry, like one that has not loaded yet, and must add no rows.
  const { rows, headers } = createBestDealRows(categories, [
    products(20),
    products(1),
    products(4),
  ]);
  expect(rows.map((row) => ('items' in row ? row.items.length : row.title))).toEqual([
    '식품',
    3,
    3,
    3,
    1,
    '생활',
    3,
    1,
  ]);
  // The second title follows one title, three full rows and the single product's row, so its index
  // is 5.
  expect(headers).toEqual([0, 5]);
});
