/** The properties that native views on phones share with DOM elements. */
interface Box {
  children: Iterable<Box>;
  isConnected: boolean;
  getBoundingClientRect(): { top: number; height: number };
}

/** Smaller views aren't used as anchors, because they can move on their own, like the digits of a countdown. */
const minAnchorHeight = 80;

/** Remembers the content at `offset`. The returned function calculates this content's new offset. */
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
