import { type RefObject, useCallback, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

interface List {
  scrollToOffset: (target: { offset: number; animated: boolean }) => void;
}

const scrollToTopThreshold = 600;

export function useProductDetailScrollToTopHandler(scrollRef: RefObject<List | null>) {
  const [showScrollToTopButton, setShowScrollToTopButton] = useState(false);
  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      setShowScrollToTopButton(nativeEvent.contentOffset.y > scrollToTopThreshold),
    [],
  );
  const handlePressScrollToTop = useCallback(
    () => scrollRef.current?.scrollToOffset({ offset: 0, animated: true }),
    [scrollRef],
  );
  return { showScrollToTopButton, onScroll, handlePressScrollToTop };
}
