import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';

interface Props {
  children: ReactNode;
  isVisible: boolean;
}

/** Collapses and expands its content. */
export function SlideAnimation({ children, isVisible }: Props) {
  const [height, setHeight] = useState<number>();
  const progress = useRef(new Animated.Value(isVisible ? 1 : 0)).current;
  useEffect(() => {
    if (height === undefined) return;
    Animated.timing(progress, {
      toValue: isVisible ? 1 : 0,
      duration: prefersReducedMotion() ? 0 : 200,
      easing: Easing.bezier(0.4, 0, 0.2, 1),
      // `false`, because the native driver can't animate heights.
      useNativeDriver: false,
    }).start();
  }, [progress, isVisible, height]);
  const interpolate = (outputRange: number[]) =>
    progress.interpolate({ inputRange: [0, 1], outputRange });
  return (
    <Animated.View
      aria-hidden={!isVisible}
      style={[
        styles.frame,
        height !== undefined && {
          height: interpolate([0, height]),
          opacity: progress,
          transform: [{ translateY: interpolate([-10, 0]) }],
        },
      ]}
    >
      <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
