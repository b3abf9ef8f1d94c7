import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useMemo, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { IntersectionObserverContext } from './IntersectionObserverContext';
import { ViewObserver } from './ViewObserver';

interface ScrollViewProps {
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  onLayout: (event: LayoutChangeEvent) => void;
  onContentSizeChange: (width: number, height: number) => void;
}

interface Props extends Partial<ScrollViewProps> {
  /** Draws the one scrolling list, which takes `scrollViewProps`. */
  children: (list: { scrollViewProps: ScrollViewProps }) => ReactNode;
  /** Stands for the visible frame; fills its parent unless a style says otherwise. */
  style?: StyleProp<ViewStyle>;
  inView?: boolean;
}

/** Lets the views inside a scrolling list know when they come into sight (`InView`), while the screen is in front. */
export function IntersectionObserverProvider({
  children,
  onScroll,
  onLayout,
  onContentSizeChange,
  style = { flex: 1 },
  inView = true,
}: Props) {
  const [observer] = useState(() => new ViewObserver());
  // A list is not drawn anew because another screen opens: that screen would have to wait for it.
  useFocusEffect(useCallback(() => (inView ? observer.listen() : undefined), [observer, inView]));

  const context = useMemo(() => ({ observer }), [observer]);
  const scrollViewProps = useMemo<ScrollViewProps>(
    () => ({
      onScroll: (event) => {
        onScroll?.(event);
        observer.broadcast();
      },
      onLayout: (event) => {
        onLayout?.(event);
        observer.broadcast();
      },
      onContentSizeChange: (width, height) => {
        onContentSizeChange?.(width, height);
        observer.broadcast();
      },
    }),
    [observer, onScroll, onLayout, onContentSizeChange],
  );
  return (
    <IntersectionObserverContext.Provider value={context}>
      <View collapsable={false} ref={observer.setFrame} style={style}>
        {children({ scrollViewProps })}
      </View>
    </IntersectionObserverContext.Provider>
  );
}
