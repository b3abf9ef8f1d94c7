/** Returns the quick links column by column, for two rows: top, bottom, top, bottom. */
export function arrangeQuickLinks<Cell>({
  first,
  second,
  filler,
  live,
  last,
}: {
  /** `first` and `second` alternate while both have links. */
  first: Cell[];
  second: Cell[];
  /** Added if `first` and `second` have an odd number of links in total. */
  filler: Cell;
  /** Placed tenth. In a shorter list, placed at the end, before `last`. */
  live?: Cell;
  last?: Cell;
}): Cell[] {
  const cells = Array.from({ length: Math.max(first.length, second.length) }, (_, index) => [
    ...first.slice(index, index + 1),
    ...second.slice(index, index + 1),
  ]).flat();
  if (cells.length % 2) cells.push(filler);
  if (live) cells.splice(9, 0, live);
  if (last) cells.push(last);
  return cells;
}
