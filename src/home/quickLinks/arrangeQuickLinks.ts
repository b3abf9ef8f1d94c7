/** Cells in the order in which they fill the columns: top, bottom, top, bottom. */
export function arrangeQuickLinks<Cell>({
  first,
  second,
  filler,
  live,
  last,
}: {
  /** As long as both lists last, the upper and the lower row. */
  first: Cell[];
  second: Cell[];
  /** Keeps the rows equally long. */
  filler: Cell;
  /** Stands at the tenth place, or at the end of fewer. */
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
