/** What phones and browsers alike tell of a view. */
interface Box {
  children?: Iterable<Box>;
  isConnected?: boolean;
  getBoundingClientRect?: () => { top: number; height: number };
}

/** Smaller parts may move by themselves, as the digits of a countdown do. */
const leastHeight = 80;

/**
 * Takes the smallest part of a scroller's content that crosses its top edge, and answers how far down the content that is at
 * any later time.
 */
export function partAtEdge(scroller: unknown) {
  const { children = [], getBoundingClientRect } = (scroller ?? {}) as Box;
  const [content] = children;
  if (!content || !getBoundingClientRect) return undefined;
  const edge = (scroller as Required<Box>).getBoundingClientRect().top;
  const parts: { view: Box; share: number }[] = [];
  for (let view: Box | undefined = content; view; ) {
    const { top, height } = view.getBoundingClientRect!();
    parts.push({ view, share: (edge - top) / height });
    view = [...(view.children ?? [])].find((each) => {
      const box = each.getBoundingClientRect!();
      return box.height >= leastHeight && box.top <= edge && box.top + box.height > edge;
    });
  }
  return () => {
    const part = parts.findLast(({ view }) => view.isConnected);
    if (!part) return undefined;
    const { top, height } = part.view.getBoundingClientRect!();
    return top + part.share * height - content.getBoundingClientRect!().top;
  };
}
