import type { LargeCategory } from '../net/endpoints/recommendations';

/** The first sections, in this order. The numbers are indexes in the category tree. */
const firstIndexes = [3, 5, 1, 0, 6, 4, 2];

export const sortCategorySections = (tree: readonly LargeCategory[]): LargeCategory[] => [
  ...firstIndexes.flatMap((index) => tree[index] ?? []),
  ...tree.slice(firstIndexes.length),
];

export const sectionPadding = 4;
const cellsInRow = 3;
/** Height of an image, a name of two lines and the space below. */
export const rowHeight = 100;
export const sectionTitleHeight = 60;
export const sectionBottomSpace = 8;

/**
 * Returns the scroll offset of each section. Calculates the offsets, because the list measures only rows that it has
 * rendered.
 */
export function sectionOffsets(sections: readonly LargeCategory[]): number[] {
  let offset = sectionPadding;
  return sections.map(({ mediumCategories }) => {
    const start = offset;
    offset +=
      sectionTitleHeight +
      Math.ceil(mediumCategories.length / cellsInRow) * rowHeight +
      sectionBottomSpace;
    return start;
  });
}

export const findSectionIndexAt = (scrollOffset: number, offsets: readonly number[]): number =>
  Math.max(
    0,
    offsets.findLastIndex((offset) => scrollOffset + 3 >= offset - 32),
  );
