import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { prefersReducedMotion } from '../platform/prefersReducedMotion';
import { percent } from '../text/percent';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { TextAtom } from '../ui/text/TextAtom';

interface Props {
  value?: number;
  max?: number;
  /** Minimum percentage for a white label on the colored bar. */
  lightFrom?: number;
  /** The animation waits until the gauge is visible. */
  isViewable?: boolean;
}

export function Guage({ value = 0, max = 100, lightFrom = 40, isViewable = true }: Props) {
  const fraction = Math.min(value / max, 1);
  const filled = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (!isViewable) return;
    if (prefersReducedMotion()) {
      filled.setValue(fraction);
      return;
    }
    const spring = Animated.spring(filled, { toValue: fraction, useNativeDriver });
    spring.start();
    return () => spring.stop();
  }, [filled, fraction, isViewable]);
  const isFull = fraction === 1;
  const label = (color: string) => (
    <TextAtom
      color={color}
      fontSize={10}
      fontWeight="bold"
      text={isFull ? '품절임박' : percent(fraction)}
    />
  );
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.fill, { transform: [{ scaleX: filled }] }]} />
      {label(ColorPalette.black)}
      {fraction >= lightFrom / 100 && (
        <Animated.View
          aria-hidden
          style={[
            styles.onFill,
            {
              width: `${fraction * 100}%`,
              // Fades in the white label while the colored bar grows. Without the bar, the label is unreadable.
              opacity: filled.interpolate({
                inputRange: [fraction / 2, fraction],
                outputRange: [0, 1],
                extrapolate: 'clamp',
              }),
            },
          ]}
        >
          <View style={[styles.asTrack, { width: `${100 / fraction}%` }]}>
            {label(ColorPalette.white)}
          </View>
        </Animated.View>
      )}
      {isFull && <ImageManager size={14} source="ClockIconBlack" style={styles.clock} />}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    height: 14,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: '#F2F2F2',
  },
  fill: { ...StyleSheet.absoluteFill, transformOrigin: 'left', backgroundColor: '#EC5729' },
  // Clips the white label where the colored bar ends.
  onFill: { position: 'absolute', top: 0, bottom: 0, left: 0, overflow: 'hidden' },
  asTrack: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  clock: { position: 'absolute', right: -1 },
});
