import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';

interface Props extends ViewStyle {
  /** Milliseconds of one sweep. */
  duration?: number;
}

/** A grey block in place of something that is still loading. A band of light sweeps across it. */
export function Skeleton({ duration = 1200, borderRadius = 2, ...style }: Props) {
  const [width, setWidth] = useState(0);
  const progress = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    if (!width) return;
    progress.setValue(0);
    const sweep = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver,
        isInteraction: false,
      }),
    );
    sweep.start();
    return () => sweep.stop();
  }, [width, duration, progress]);

  const translateX = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [-2 * width, 2 * width],
  });
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.block, { borderRadius }, style]}
    >
      {width > 0 && (
        <Animated.View style={[styles.light, { width: 2 * width, transform: [{ translateX }] }]}>
          <LinearGradient
            colors={['#ebebeb', '#f5f5f5', '#ebebeb']}
            end={{ x: 1, y: 0.5 }}
            start={{ x: 0, y: 0.5 }}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { overflow: 'hidden', backgroundColor: '#ebebeb' },
  light: { position: 'absolute', top: 0, bottom: 0, left: 0 },
});
