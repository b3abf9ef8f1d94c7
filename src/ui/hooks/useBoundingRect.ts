import { useCallback, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';

const isSame = (a: LayoutRectangle, b: LayoutRectangle) =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

/**
 * Returns the last layout of a view and the view's `onLayout`. Unused so far, but kept on purpose (see
 * CONTRIBUTING.md).
 */
export function useBoundingRect() {
  const [rect, setRect] = useState<LayoutRectangle | null>(null);
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { x, y, width, height } = layout;
    setRect((previous) =>
      previous && isSame(previous, layout) ? previous : { x, y, width, height },
    );
  }, []);
  return [rect, onLayout] as const;
}
