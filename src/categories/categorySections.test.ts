/*
 * Checks the display order of the category sections and the lookup of a section by scroll offset.
 */
import { findSectionIndexAt, sectionOffsets, sortCategorySections } from './categorySections';

/**
 * The ids equal the tree indexes, so the expected orders read as positions in the tree.
 */
const tree = (mediumCounts: number[]) =>
  mediumCounts.map((count, _id) => ({
    _id,
    largeCategoryNames: { kr: `${_id}번`, en: `No. ${_id}` },
    mediumCategories: Array.from({ length: count }, (_, index) => ({
      _id: index,
      mediumCategoryNames: { kr: `${index}번` },
      smallCategories: [],
    })),
  }));

test.each([
  [10, [3, 5, 1, 0, 6, 4, 2, 7, 8, 9]],
  [5, [3, 1, 0, 4, 2]],
  [0, []],
])('returns the sections of %i categories in display order', (count, order) => {
  expect(sortCategorySections(tree(Array(count).fill(1))).map(({ _id }) => _id)).toEqual(order);
});

test('finds the section at the scroll position', () => {
  // Ten categories fill 4 rows: 4 + 60 + 400 + 8 = 472. Seven fill 3 rows: 472 + 368 = 840.
  const offsets = sectionOffsets(tree([10, 7, ...Array(10).fill(3)]));
  expect(offsets.slice(0, 3)).toEqual([4, 472, 840]);
  expect(findSectionIndexAt(0, offsets)).toBe(0);
  expect(findSectionIndexAt(436, offsets)).toBe(0);
  // The switch comes at 437, because 437 + 3 reaches 472 - 32 = 440.
  expect(findSectionIndexAt(437, offsets)).toBe(1);
  expect(findSectionIndexAt(offsets[11]!, offsets)).toBe(11);
});
