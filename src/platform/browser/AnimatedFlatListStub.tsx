import { Fragment, type Key, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { Animated, type ScrollView, type ScrollViewProps } from 'react-native';

interface Props<Item> extends ScrollViewProps {
  data: Item[];
  keyExtractor: (item: Item) => Key;
  ref?: Ref<{ scrollToOffset: (target: { offset: number; animated?: boolean }) => void }>;
  renderItem: (row: { item: Item; index: number }) => ReactNode;
}

/**
 * Replaces `Animated.FlatList` and `Animated.SectionList` in the browser build (see `metro.config.js`), to keep the
 * first bundle small. Supports only what a tab bar needs.
 */
export default function AnimatedFlatListStub<Item>({
  data,
  keyExtractor,
  ref,
  renderItem,
  ...scrollProps
}: Props<Item>) {
  const row = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated }) => row.current?.scrollTo({ x: offset, animated }),
  }));
  return (
    <Animated.ScrollView {...scrollProps} ref={row}>
      {data.map((item, index) => (
        <Fragment key={keyExtractor(item)}>{renderItem({ item, index })}</Fragment>
      ))}
    </Animated.ScrollView>
  );
}
