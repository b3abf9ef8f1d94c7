import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersStillness } from '../../platform/prefersStillness';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/ImageManager';

/** Two figures step aside for the title. */
export function PartingTitle({
  children,
  fontSize = 16,
  pictureSize = 40,
}: {
  children: ReactNode;
  fontSize?: number;
  pictureSize?: number;
}) {
  const way = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const duration = prefersStillness() ? 0 : 3000;
    Animated.timing(way, { toValue: 20, duration, useNativeDriver }).start();
  }, [way]);
  return (
    <View style={styles.row}>
      <Animated.View style={{ transform: [{ translateX: Animated.multiply(way, -1) }] }}>
        <ImageManager size={pictureSize} source="WelcomeOne" />
      </Animated.View>
      <Text
        accessibilityRole="header"
        style={[styles.title, { fontSize, lineHeight: fontSize * 1.4 }]}
      >
        {children}
      </Text>
      <Animated.View style={{ transform: [{ translateX: way }] }}>
        <ImageManager size={pictureSize} source="WelcomeTwo" />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { color: ColorPalette.text, fontWeight: 'bold', textAlign: 'center' },
});
