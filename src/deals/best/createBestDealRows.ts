/*
 * Flattens the products of each category into one list of keyed rows and notes where the titles
 * are, so the list can make them sticky. A category without loaded products adds nothing.
 */
import type { LargeCategory } from '../../net/endpoints/recommendations';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { CategoryRename } from '../../text/CategoryRename';

const maxProducts = 9;
const columns = 3;

export type BestDealRow = { key: string } & (
  | { largeCategoryId: number; title: string }
  | {
      items: LegacyItem[];
      /** Starts at 0 in each category. */
      rowIndex: number;
    }
);

/** `headers` are the indexes of the title rows. */
export function createBestDealRows(
  categories: readonly LargeCategory[],
  products: readonly (readonly LegacyItem[] | undefined)[],
) {
  const rows: BestDealRow[] = [];
  const headers: number[] = [];
  for (const [index, { _id, largeCategoryNames }] of categories.entries()) {
    const bestItems = products[index]?.slice(0, maxProducts) ?? [];
    // A lone product still gets a row, but no title.
    if (bestItems.length > 1) {
      // Must run before the title is pushed, while `rows.length` is still the index it will take.
      headers.push(rows.length);
      const title = CategoryRename(largeCategoryNames.kr);
      rows.push({ key: `${_id}`, largeCategoryId: _id, title });
    }
    // Four products give slices 0 to 3 and 3 to 6, the second holding one item. The suffix keeps
    // these keys apart from the title's.
    for (let start = 0; start < bestItems.length; start += columns)
      rows.push({
        key: `${_id}_${start}`,
        items: bestItems.slice(start, start + columns),
        rowIndex: start / columns,
      });
  }
  return { rows, headers };
}
