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
  /** Render the list here, and pass `scrollViewProps` to it. */
  children: (list: { scrollViewProps: ScrollViewProps }) => ReactNode;
  /** Style of the frame that counts as the visible area. By default it fills its parent. */
  style?: StyleProp<ViewStyle>;
  inView?: boolean;
}

/**
 * Tells the `InView` components of a list when they scroll into or out of view. Pauses while the screen isn't focused.
 */
export function IntersectionObserverProvider({
  children,
  onScroll,
  onLayout,
  onContentSizeChange,
  style = { flex: 1 },
  inView = true,
}: Props) {
  const [observer] = useState(() => new ViewObserver());
  // Uses `useFocusEffect`, because `useIsFocused` would re-render the list when another screen opens.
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
