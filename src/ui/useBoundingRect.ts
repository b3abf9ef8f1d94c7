import { useCallback, useState } from 'react';
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';

const isSame = (one: LayoutRectangle, other: LayoutRectangle) =>
  one.x === other.x &&
  one.y === other.y &&
  one.width === other.width &&
  one.height === other.height;

/**
 * Where a view was last laid out, null at first, and the `onLayout` to give it. An unchanged layout redraws nothing.
 * Nobody uses it yet.
 */
export function useBoundingRect() {
  const [rect, setRect] = useState<LayoutRectangle | null>(null);
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { x, y, width, height } = layout;
    setRect((last) => (last && isSame(last, layout) ? last : { x, y, width, height }));
  }, []);
  return [rect, onLayout] as const;
}
