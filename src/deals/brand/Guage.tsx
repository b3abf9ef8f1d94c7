import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { prefersStillness } from '../../platform/prefersStillness';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/ImageManager';
import { TextAtom } from '../../ui/TextAtom';

const lightFrom = 40;

/** How much of a deal is sold. */
export function Guage({ value = 0, max = 100 }: { value?: number; max?: number }) {
  const fraction = Math.min(value / max, 1);
  const filled = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (prefersStillness()) filled.setValue(fraction);
    else Animated.spring(filled, { toValue: fraction, useNativeDriver: false }).start();
  }, [filled, fraction]);
  const percent = Math.floor(fraction * 100);
  const isAlmostGone = percent >= 100;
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
        color={percent < lightFrom ? ColorPalette.black : ColorPalette.white}
        fontSize={10}
        fontWeight="bold"
        text={isAlmostGone ? '품절임박' : `${percent}%`}
      />
      {isAlmostGone && <ImageManager size={14} source="ClockIconBlack" style={styles.clock} />}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: '#F2F2F2',
  },
  fill: { position: 'absolute', top: 0, bottom: 0, left: 0, backgroundColor: '#EC5729' },
  clock: { position: 'absolute', right: 4 },
});
