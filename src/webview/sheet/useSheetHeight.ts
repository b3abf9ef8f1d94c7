import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { type SheetSnap, snapAfter } from './snapAfter';

/** The height of a sheet that rests at two heights, and what its header does with the finger that drags it. */
export function useSheetHeight(room: number, onClose: () => void) {
  const [height] = useState(() => new Animated.Value(0));
  const heights = {
    min: Math.floor(room * 0.1),
    medium: Math.floor(room * 0.7),
    large: Math.floor(room * 0.95),
  };
  const latest = useRef({ heights, onClose });
  latest.current = { heights, onClose };

  const [sheet] = useState(() => {
    let snap: SheetSnap = 'medium';
    let start = 0;
    const goTo = (target: SheetSnap) => {
      snap = target;
      const toValue = latest.current.heights[target];
      if (prefersReducedMotion()) return height.setValue(toValue);
      // The page is laid out anew on the way, which only this thread can do.
      Animated.spring(height, {
        toValue,
        tension: 100,
        friction: 8,
        useNativeDriver: false,
      }).start();
    };
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: (_event, { dy }) => Math.abs(dy) > 5,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () =>
        height.stopAnimation((reached) => {
          start = reached;
        }),
      onPanResponderMove(_event, { dy }) {
        const { min, large } = latest.current.heights;
        height.setValue(Math.min(large, Math.max(min, start - dy)));
      },
      onPanResponderRelease(_event, gesture) {
        const target = snapAfter(snap, gesture);
        if (target === 'close') latest.current.onClose();
        else goTo(target);
      },
    });
    return { panHandlers, settle: () => goTo(snap) };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it opens, and later the phone is folded or turned
  useEffect(() => {
    sheet.settle();
    return () => height.stopAnimation();
  }, [room]);
  return { panHandlers: sheet.panHandlers, height };
}
