import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { prefersStillness } from '../platform/prefersStillness';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { TextAtom } from '../ui/TextAtom';

interface Props {
  /** How much is sold, from 0 to 1. More counts as all. */
  fraction: number;
  /** The percentage from which on the fill lies under the label. */
  lightFrom?: number;
  /** The fill waits until it can be seen. */
  isViewable?: boolean;
}

/** How much of a deal is sold. */
export function StockGauge({ fraction, lightFrom = 40, isViewable = true }: Props) {
  const sold = Math.min(fraction, 1);
  const filled = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (!isViewable) return;
    if (prefersStillness()) {
      filled.setValue(sold);
      return;
    }
    const spring = Animated.spring(filled, { toValue: sold, useNativeDriver: false });
    spring.start();
    return () => spring.stop();
  }, [filled, sold, isViewable]);
  const percent = Math.floor(Number((sold * 100).toFixed(6)));
  const isAlmostGone = percent >= 100;
  const isLight = percent >= lightFrom;
  return (
    <View style={styles.track}>
      <Animated.View
        style={[
          styles.fill,
          {
            width: filled.interpolate({
              inputRange: [0, 1],
              outputRange: ['0%', '100%'],
              extrapolate: 'clamp',
            }),
          },
        ]}
      />
      <TextAtom
        color={isLight ? ColorPalette.white : ColorPalette.black}
        fontSize={10}
        fontWeight="bold"
        style={[isLight && styles.light, isAlmostGone && styles.besideClock]}
        text={isAlmostGone ? '품절임박' : `${percent}%`}
      />
      {isAlmostGone && <ImageManager size={14} source="ClockIconBlack" style={styles.clock} />}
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
  fill: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: '#EC5729' },
  // The fill may end under the label.
  light: {
    textShadowColor: '#6B2A12',
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 2,
  },
  besideClock: { paddingRight: 16 },
  clock: { position: 'absolute', right: 2 },
});
