import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  /** Milliseconds of one sweep. */
  duration: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * Moves from one side of its place to the other, by its own width each way, again and again. It does so beside the event
 * thread: were it moved by React, every frame would make React begin anew with a screen that takes longer than a frame
 * to draw, and what waits for that screen would be seen for ever.
 */
export function SweepingView({ duration, style, children }: Props) {
  const [progress] = useState(() => new Animated.Value(0));
  const [width, setWidth] = useState(0);
  useEffect(() => {
    if (!width) return;
    progress.setValue(0);
    const sweep = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: true,
        isInteraction: false,
      }),
    );
    sweep.start();
    return () => sweep.stop();
  }, [duration, width, progress]);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, width] });
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[style, { opacity: width ? 1 : 0, transform: [{ translateX }] }]}
    >
      {children}
    </Animated.View>
  );
}
