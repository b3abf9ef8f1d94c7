/** Returns the links in the order in which they fill the columns: top, bottom, top, bottom. */
export function arrangeQuickLinks<Cell>({
  first,
  second,
  filler,
  live,
  last,
}: {
  /** `first` fills the upper row and `second` the lower one, until one of them ends. */
  first: Cell[];
  second: Cell[];
  /** Added if `first` and `second` contain an odd number of links in total. */
  filler: Cell;
  /** Inserted as the tenth link, or at the end if there are fewer. */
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
