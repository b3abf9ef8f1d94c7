import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { afterNextFrame } from '../platform/afterNextFrame';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';
import { VisibilityContext } from './lists/VisibilityProvider';
import { WhiteText } from './WhiteText';

interface Props<Item> {
  data?: readonly Item[] | null;
  /** Of one page, and of the carousel. */
  width: number;
  renderItem?: (item: Item) => ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  /** Both hear the number of the page, counted from 1, at the start and whenever it changes. */
  onSnap?: (page: number) => void;
  onChangeIndex?: (page: number) => void;
  /** Not for users who want stillness. */
  autoplay?: boolean;
  autoplayInterval?: number;
  /** Delays nothing: a new value starts the pending advance anew. */
  autoplayDelay?: number;
  showPagination?: boolean;
}

const noItems: readonly never[] = [];

/**
 * An endless carousel. Before the first page lies a copy of the last and after the last a copy of the first; whoever
 * comes to rest on a copy is moved to its original unnoticed.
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
  const isDrawn = count > 0 && width > 0;
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(width);
  const isTouched = useRef(false);
  const stillness = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const [page, setPage] = useState(1);
  /** From the first touch until the pages have come to rest. */
  const [isMoved, setIsMoved] = useState(false);

  const scrollTo = (target: number, animated: boolean) =>
    scroller.current?.scrollTo({ x: target * width, animated });

  const settle = () => {
    const nearest = Math.round(offset.current / width);
    const original = nearest < 1 ? count : nearest > count ? 1 : nearest;
    if (original !== nearest) scrollTo(original, false);
    setPage(original);
    setIsMoved(false);
  };
  // No platform reports reliably that the pages rest, so they do when they have not moved for a moment.
  const settleWhenStill = () => {
    clearTimeout(stillness.current);
    if (!isTouched.current) stillness.current = setTimeout(settle, 120);
  };
  const touch = () => {
    isTouched.current = true;
    setIsMoved(true);
  };
  const release = () => {
    isTouched.current = false;
    settleWhenStill();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: new items and a new width begin at the first page
  useEffect(() => {
    if (!isDrawn) return;
    setPage(1);
    let isNewest = true;
    // A phone scrolls before it draws the new pages, unless it is given the time.
    afterNextFrame().then(() => isNewest && scrollTo(1, false));
    return () => {
      isNewest = false;
    };
  }, [items, width]);

  const navigation = useContext(NavigationContext);
  const section = useContext(VisibilityContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these starts the wait for the next page anew
  useEffect(() => {
    if (!autoplay || isMoved || !isDrawn || prefersReducedMotion()) return;
    const timer = setInterval(() => {
      // Nobody sees it turn under another screen, or scrolled away.
      if (navigation?.isFocused() === false || section?.isSeen === false) return;
      clearInterval(timer);
      scrollTo(page + 1, true);
      setPage(page < count ? page + 1 : 1);
    }, autoplayInterval);
    return () => clearInterval(timer);
  }, [autoplay, autoplayInterval, autoplayDelay, isMoved, page, count, width]);

  const latest = useRef({ onSnap, onChangeIndex });
  latest.current = { onSnap, onChangeIndex };
  useEffect(() => {
    latest.current.onSnap?.(page);
    latest.current.onChangeIndex?.(page);
  }, [page]);

  useEffect(() => () => clearTimeout(stillness.current), []);

  // The same elements each time: who turns a page draws none of them anew.
  const track = useMemo(() => {
    const [first, last] = [items[0], items.at(-1)];
    if (!first || !last) return [];
    return [{ ...last, index: -1 }, ...items, { ...first, index: 99 }].map((item) =>
      renderItem?.(item),
    );
  }, [items, renderItem]);

  if (!isDrawn) return null;
  /** Round the circle, since a copy stands beside pages whose originals are far away. */
  const isNear = (place: number) => {
    const distance = Math.abs(((place - 1 + count) % count) - (page - 1));
    return Math.min(distance, count - distance) <= 2;
  };
  return (
    <View>
      <ScrollView
        ref={scroller}
        contentOffset={{ x: width, y: 0 }}
        horizontal
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.x;
          settleWhenStill();
        }}
        onScrollBeginDrag={touch}
        onScrollEndDrag={release}
        onTouchCancel={release}
        onTouchEnd={release}
        onTouchStart={touch}
        overScrollMode="never"
        pagingEnabled
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        style={[{ width }, containerStyle]}
      >
        {track.map((content, place) => (
          <View key={place} aria-hidden={place !== page} style={{ width }}>
            {isNear(place) && content}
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

/** The same list for the same items, since many owners put theirs together anew with each drawing. */
function useStableItems<Item>(items: readonly Item[]): readonly Item[] {
  const [last, setLast] = useState(items);
  const isSame = last.length === items.length && last.every((item, place) => item === items[place]);
  if (isSame) return last;
  setLast(items);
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
