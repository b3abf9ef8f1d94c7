/*
 * Places the given nodes in a vertical product card with rounded corners and a soft shadow. The
 * real card and its skeleton share it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VerticalProductCardLayout } from '../catalog/cards/VerticalProductCardLayout';
import { ColorPalette } from '../ui/ColorPalette';

interface Props {
  imageNode: ReactNode;
  titleNode: ReactNode;
  salePriceNode: ReactNode;
  reviewNode: ReactNode;
  onPress?: () => void;
}

/**
 * The outer view draws the shadow and the inner one clips the image to the corners, so both need
 * the same radius.
 */
export const RoundVerticalProductItemLayout = (props: Props) => (
  <View style={styles.shadow}>
    <VerticalProductCardLayout {...props} contentStyle={styles.words} style={styles.face} />
  </View>
);

const styles = StyleSheet.create({
  shadow: { flex: 1, borderRadius: 8, boxShadow: '0 4px 8px rgba(119, 119, 119, 0.18)' },
  face: { flex: 1, overflow: 'hidden', borderRadius: 8, backgroundColor: ColorPalette.white },
  words: { paddingTop: 4, paddingHorizontal: 8, paddingBottom: 8 },
});
