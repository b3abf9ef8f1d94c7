import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { prefersStillness } from '../platform/prefersStillness';
import { ImageManager } from '../ui/ImageManager';

interface Props {
  /** Of each picture. */
  size: number;
  /** How far they move apart. */
  distance: number;
  durationMs: number;
  children: ReactNode;
}

/** Two pictures that make room for the words between them. */
export function Greeting({ size, distance, durationMs, children }: Props) {
  const shift = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const duration = prefersStillness() ? 0 : durationMs;
    const slide = Animated.timing(shift, { toValue: distance, duration, useNativeDriver });
    slide.start();
    return () => slide.stop();
  }, [shift, distance, durationMs]);
  return (
    <View style={[styles.row, { marginHorizontal: distance }]}>
      <Animated.View style={{ transform: [{ translateX: Animated.multiply(shift, -1) }] }}>
        <ImageManager size={size} source="WelcomeOne" />
      </Animated.View>
      {children}
      <Animated.View style={{ transform: [{ translateX: shift }] }}>
        <ImageManager size={size} source="WelcomeTwo" />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
