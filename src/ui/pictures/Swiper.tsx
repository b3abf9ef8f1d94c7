import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { afterNextFrame } from '../../platform/afterNextFrame';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { WhiteText } from '../text/WhiteText';
import { VisibilityContext } from '../visibility/VisibilityProvider';

interface Props<Item> {
  data?: readonly Item[] | null;
  width: number;
  renderItem?: (item: Item) => ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  /** `onSnap` and `onChangeIndex` receive the page number, starting at 1. */
  onSnap?: (page: number) => void;
  onChangeIndex?: (page: number) => void;
  /** Ignored for users who prefer reduced motion. */
  autoplay?: boolean;
  autoplayInterval?: number;
  /** A new value restarts the interval of `autoplay`. Unused so far, but kept on purpose (see CONTRIBUTING.md). */
  autoplayDelay?: number;
  showPagination?: boolean;
}

const noItems: readonly never[] = [];

/**
 * An endless carousel, with a copy of the last page at the start and a copy of the first page at the end. After
 * scrolling to a copy, jumps to the original.
 */
export function Swiper<Item extends object>({
  data,
  width,
  renderItem,
  containerStyle,
  onSnap,
  onChangeIndex,
  autoplay = false,
  autoplayInterval = 5000,
  autoplayDelay = 1000,
  showPagination = true,
}: Props<Item>) {
  const items = useStableItems(data ?? noItems);
  const count = items.length;
  const isRendered = count > 0 && width > 0;
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(width);
  const isTouched = useRef(false);
  const settleTimer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const [page, setPage] = useState(1);
  /** True from the first touch until scrolling has ended. */
  const [isSwiping, setIsSwiping] = useState(false);

  const scrollTo = (pageIndex: number, animated: boolean) =>
    scrollView.current?.scrollTo({ x: pageIndex * width, animated });

  const snapToPage = () => {
    const nearest = Math.round(offset.current / width);
    const original = nearest < 1 ? count : nearest > count ? 1 : nearest;
    if (original !== nearest) scrollTo(original, false);
    setPage(original);
    setIsSwiping(false);
  };
  // Assumes that scrolling has ended if no event arrives for 120 ms, because no platform reports the end reliably.
  const snapWhenIdle = () => {
    clearTimeout(settleTimer.current);
    if (!isTouched.current) settleTimer.current = setTimeout(snapToPage, 120);
  };
  const handleTouchStart = () => {
    isTouched.current = true;
    setIsSwiping(true);
  };
  const handleTouchEnd = () => {
    isTouched.current = false;
    snapWhenIdle();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: new items or a new width reset the carousel
  useEffect(() => {
    if (!isRendered) return;
    setPage(1);
    let isCurrent = true;
    // Waits a frame, so that the new pages are rendered before the carousel scrolls.
    afterNextFrame().then(() => isCurrent && scrollTo(1, false));
    return () => {
      isCurrent = false;
    };
  }, [items, width]);

  const navigation = useContext(NavigationContext);
  const visibility = useContext(VisibilityContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of these restarts the interval
  useEffect(() => {
    if (!autoplay || isSwiping || !isRendered || prefersReducedMotion()) return;
    const timer = setInterval(() => {
      // Pauses while the carousel is covered or out of view.
      if (navigation?.isFocused() === false || visibility?.isVisible === false) return;
      clearInterval(timer);
      scrollTo(page + 1, true);
      setPage(page < count ? page + 1 : 1);
    }, autoplayInterval);
    return () => clearInterval(timer);
  }, [autoplay, autoplayInterval, autoplayDelay, isSwiping, page, count, width]);

  const callbacks = useRef({ onSnap, onChangeIndex });
  callbacks.current = { onSnap, onChangeIndex };
  useEffect(() => {
    callbacks.current.onSnap?.(page);
    callbacks.current.onChangeIndex?.(page);
  }, [page]);

  useEffect(() => () => clearTimeout(settleTimer.current), []);

  // Memoized, so that the pages don't re-render when only `page` changes.
  const pageElements = useMemo(() => {
    const [first, last] = [items[0], items.at(-1)];
    if (!first || !last) return [];
    return [{ ...last, index: -1 }, ...items, { ...first, index: 99 }].map((item) =>
      renderItem?.(item),
    );
  }, [items, renderItem]);

  if (!isRendered) return null;
  /** Returns whether a page is at most two pages away from the current page. */
  const isNear = (index: number) => {
    const distance = Math.abs(((index - 1 + count) % count) - (page - 1));
    return Math.min(distance, count - distance) <= 2;
  };
  return (
    <View>
      <ScrollView
        ref={scrollView}
        contentOffset={{ x: width, y: 0 }}
        horizontal
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.x;
          snapWhenIdle();
        }}
        onScrollBeginDrag={handleTouchStart}
        onScrollEndDrag={handleTouchEnd}
        onTouchCancel={handleTouchEnd}
        onTouchEnd={handleTouchEnd}
        onTouchStart={handleTouchStart}
        overScrollMode="never"
        pagingEnabled
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        style={[{ width }, containerStyle]}
      >
        {pageElements.map((content, index) => (
          <View key={index} aria-hidden={index !== page} style={{ width }}>
            {isNear(index) && content}
          </View>
        ))}
      </ScrollView>
      {showPagination && (
        <View style={styles.counter}>
          <WhiteText fontSize={12} fontWeight="bold" text={`${page}/${count}`} />
        </View>
      )}
    </View>
  );
}

/** Returns the previous array if the items are the same, because some parents create a new array in every render. */
function useStableItems<Item>(items: readonly Item[]): readonly Item[] {
  const [stableItems, setStableItems] = useState(items);
  const isSame =
    stableItems.length === items.length &&
    stableItems.every((item, index) => item === items[index]);
  if (isSame) return stableItems;
  setStableItems(items);
  return items;
}

const styles = StyleSheet.create({
  counter: {
    position: 'absolute',
    right: 10,
    bottom: 10,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 24,
    backgroundColor: '#00000099',
  },
});
