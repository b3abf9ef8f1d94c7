/** What phones and browsers alike tell of a view. */
interface Box {
  children: Iterable<Box>;
  isConnected: boolean;
  getBoundingClientRect(): { top: number; height: number };
}

/** Smaller parts may move by themselves, as the digits of a countdown do. */
const minAnchorHeight = 80;

/**
 * Takes the smallest part of a scroller's content that lies so far down, and answers how far down that place is at any later
 * time.
 */
export function createAnchorOffsetGetter(offset: number, scroller: unknown) {
  const [content] = (scroller as Partial<Box> | null)?.children ?? [];
  if (!content) return undefined;
  const measure = (view: Box) => {
    const { top, height } = view.getBoundingClientRect();
    return { start: top - content.getBoundingClientRect().top, height };
  };
  const ancestors: { view: Box; ratio: number }[] = [];
  for (let view: Box | undefined = content; view; ) {
    const { start, height } = measure(view);
    ancestors.push({ view, ratio: (offset - start) / height });
    view = [...view.children].find((child) => {
      const box = measure(child);
      return (
        box.height >= minAnchorHeight && box.start <= offset && box.start + box.height > offset
      );
    });
  }
  return () => {
    const ancestor = ancestors.findLast(({ view }) => view.isConnected);
    if (!ancestor) return undefined;
    const { start, height } = measure(ancestor.view);
    return start + ancestor.ratio * height;
  };
}
