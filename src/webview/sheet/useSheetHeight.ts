import { useEffect, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { getSnapAfterDrag, type SheetSnap } from './getSnapAfterDrag';

export function useSheetHeight(availableHeight: number, onClose: () => void) {
  const [height] = useState(() => new Animated.Value(0));
  const heights = {
    min: Math.floor(availableHeight * 0.1),
    medium: Math.floor(availableHeight * 0.7),
    large: Math.floor(availableHeight * 0.95),
  };
  const latest = useRef({ heights, onClose });
  latest.current = { heights, onClose };

  const [sheet] = useState(() => {
    let restingSize: SheetSnap = 'medium';
    let start = 0;
    const moveTo = (target: SheetSnap) => {
      restingSize = target;
      const toValue = latest.current.heights[target];
      if (prefersReducedMotion()) return height.setValue(toValue);
      // Doesn't use the native driver, which can't animate heights.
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
        height.stopAnimation((currentHeight) => {
          start = currentHeight;
        }),
      onPanResponderMove(_event, { dy }) {
        const { min, large } = latest.current.heights;
        height.setValue(Math.min(large, Math.max(min, start - dy)));
      },
      onPanResponderRelease(_event, gesture) {
        const target = getSnapAfterDrag(restingSize, gesture);
        if (target === 'close') latest.current.onClose();
        else moveTo(target);
      },
    });
    return { panHandlers, settle: () => moveTo(restingSize) };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs on mount, and when the phone is folded
  useEffect(() => {
    sheet.settle();
    return () => height.stopAnimation();
  }, [availableHeight]);
  return { panHandlers: sheet.panHandlers, height };
}
