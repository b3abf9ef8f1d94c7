import type { LargeCategory } from '../net/endpoints/recommendations';

/** Places in the shared tree of those that come first. */
const firstIndexes = [3, 5, 1, 0, 6, 4, 2];

export const sortCategorySections = (tree: readonly LargeCategory[]): LargeCategory[] => [
  ...firstIndexes.flatMap((index) => tree[index] ?? []),
  ...tree.slice(firstIndexes.length),
];

export const sectionPadding = 4;
const cellsInRow = 3;
/** A picture with a name of two lines, and the space below it. */
export const rowHeight = 100;
/** Of a section: its title and the space below its rows. */
export const sectionTitleHeight = 60;
export const sectionBottomSpace = 8;

/** Where each section starts, worked out from its number of rows: the list has measured only what it has drawn. */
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

/** The section that a reader at this place of the list is looking at. */
export const findSectionIndexAt = (scrollOffset: number, offsets: readonly number[]): number =>
  Math.max(
    0,
    offsets.findLastIndex((offset) => scrollOffset + 3 >= offset - 32),
  );
