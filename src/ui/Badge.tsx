import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../platform/nativeDriver';
import { ImageManager } from './ImageManager';

interface Props {
  /** What the server calls the notice. A kind without a drawing here shows nothing. */
  animation?: string;
  count?: number;
}

interface Kind {
  place: ViewStyle;
  circle?: ViewStyle;
  mark: ReactNode;
}

const popularMark = (
  <ImageManager size={20} source="QuickLinkBadgePopular" style={{ position: 'absolute', top: 1 }} />
);

const kinds: Record<string, Kind | undefined> = {
  ping: {
    place: { top: -2, left: '60%', width: 14, height: 14 },
    mark: (
      <View
        style={{
          width: 12,
          height: 12,
          borderRadius: 6,
          borderWidth: 2,
          borderColor: 'white',
          backgroundColor: '#ff3e3e',
        }}
      />
    ),
  },
  popular: {
    place: { top: 0, left: '60%', width: 22, height: 22 },
    circle: { left: -3, top: 2 },
    mark: popularMark,
  },
  newEvent: {
    place: { top: 0, left: '65%', width: 22, height: 22 },
    circle: { left: -3, top: 2 },
    mark: popularMark,
  },
};

/** A pulsing mark over an icon. */
export function Badge({ animation, count = 0 }: Props) {
  const kind = animation !== undefined && Object.hasOwn(kinds, animation) && kinds[animation];
  const pulse = useRef(new Animated.Value(0)).current;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another kind starts anew
  useEffect(() => {
    if (!kind) return;
    const run = Animated.timing(pulse, {
      toValue: 1,
      duration: 1500,
      useNativeDriver,
      // It never ends, and whoever waits for the end of interactions must not wait for it.
      isInteraction: false,
    });
    const beating = Animated.sequence([Animated.delay(500), Animated.loop(run)]);
    beating.start();
    return () => beating.stop();
  }, [animation, pulse]);

  if (!kind) return null;
  return (
    <View pointerEvents="none" style={[styles.box, kind.place]}>
      <Animated.View
        style={[
          styles.circle,
          kind.circle,
          {
            opacity: pulse.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 0.75, 0] }),
            transform: [
              { scale: pulse.interpolate({ inputRange: [0, 1], outputRange: [0.5, 1.75] }) },
            ],
          },
        ]}
      >
        {count > 0 && <Text style={styles.count}>{count}</Text>}
      </Animated.View>
      {kind.mark}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  circle: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#ffa6b5',
  },
  count: { fontSize: 10 },
});
