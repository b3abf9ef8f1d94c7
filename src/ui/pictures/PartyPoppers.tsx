import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { ImageManager } from './ImageManager';

interface Props {
  size: number;
  distance: number;
  durationMs: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function PartyPoppers({ size, distance, durationMs, style, children }: Props) {
  const offsetX = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const duration = prefersReducedMotion() ? 0 : durationMs;
    const slide = Animated.timing(offsetX, { toValue: distance, duration, useNativeDriver });
    slide.start();
    return () => slide.stop();
  }, [offsetX, distance, durationMs]);
  return (
    <View style={[styles.row, style]}>
      <Animated.View style={{ transform: [{ translateX: Animated.multiply(offsetX, -1) }] }}>
        <ImageManager size={size} source="WelcomeOne" />
      </Animated.View>
      {children}
      <Animated.View style={{ transform: [{ translateX: offsetX }] }}>
        <ImageManager size={size} source="WelcomeTwo" />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
