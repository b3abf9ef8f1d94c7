import { useCallback, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';

const isSame = (a: LayoutRectangle, b: LayoutRectangle) =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;

/**
 * Where a view was last laid out, null at first, and the `onLayout` to give it. An unchanged layout redraws nothing.
 * Nobody uses it yet.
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
