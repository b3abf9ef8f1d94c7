/*
 * Draws the small "AD" label in the upper right corner of its container.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';

export const ADBadge = () => (
  <View style={styles.box}>
    <TextAtom color={ColorPalette.white} fontSize={11} text="AD" />
  </View>
);

/**
 * `zIndex` matters because `CatalogProductCard` renders the badge before the picture, which would
 * otherwise cover it.
 */
const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: 8,
    right: 8,
    zIndex: 1,
    paddingHorizontal: 5,
    paddingVertical: 3,
    borderRadius: 4,
    // Makes the white text readable on white images.
    backgroundColor: 'rgba(75, 80, 90, 0.45)',
  },
});
