/*
 * Draws a cloud with a lightning bolt and an exclamation mark from absolutely positioned shapes,
 * in which later views cover earlier ones.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { WhiteText } from '../ui/text/WhiteText';

/** Made of plain views, because images may fail to load as well. */
export const ErrorCloudIllustration = () => (
  <View style={styles.picture}>
    <View style={[styles.cloud, { left: 20, top: 36, width: 62, height: 62 }]} />
    <View style={[styles.cloud, { left: 54, top: 6, width: 84, height: 84 }]} />
    <View style={[styles.cloud, { left: 4, top: 58, width: 155, height: 50 }]} />
    <View style={[styles.bolt, { left: 72, top: 96, height: 28 }]} />
    <View style={[styles.bolt, { left: 72, top: 118, height: 30 }]} />
    <View style={styles.badge}>
      <WhiteText text="!" fontSize={26} fontWeight="bold" />
    </View>
  </View>
);

/**
 * The radius of 42 is half of 84, which makes the largest square a circle, while the wide view
 * gets round ends. The bolt's bars overlap: the upper one spans 96 to 124 and the lower one starts
 * at 118. The badge's white border separates it from the grey cloud behind it.
 */
const styles = StyleSheet.create({
  picture: { width: 163, height: 153 },
  cloud: { position: 'absolute', borderRadius: 42, backgroundColor: '#D1D5DB' },
  bolt: {
    position: 'absolute',
    width: 13,
    borderRadius: 2,
    backgroundColor: '#9CA3AF',
    transform: [{ skewX: '-24deg' }],
  },
  badge: {
    position: 'absolute',
    right: 0,
    top: 70,
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: ColorPalette.white,
    borderRadius: 25,
    backgroundColor: '#9CA3AF',
  },
});
