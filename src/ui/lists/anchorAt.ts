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
export function anchorAt(offset: number, scroller: unknown) {
  const [content] = (scroller as Partial<Box> | null)?.children ?? [];
  if (!content) return undefined;
  const boxOf = (view: Box) => {
    const { top, height } = view.getBoundingClientRect();
    return { start: top - content.getBoundingClientRect().top, height };
  };
  const parts: { view: Box; share: number }[] = [];
  for (let view: Box | undefined = content; view; ) {
    const { start, height } = boxOf(view);
    parts.push({ view, share: (offset - start) / height });
    view = [...view.children].find((each) => {
      const box = boxOf(each);
      return (
        box.height >= minAnchorHeight && box.start <= offset && box.start + box.height > offset
      );
    });
  }
  return () => {
    const part = parts.findLast(({ view }) => view.isConnected);
    if (!part) return undefined;
    const { start, height } = boxOf(part.view);
    return start + part.share * height;
  };
}
