/*
 * Renders the heading of a product section, with room for an extra element on the right.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { Text } from '../text/Text';
import { UnloadableView } from '../visibility/UnloadWhenBuried';

interface Props {
  title: ReactNode;
  appendRight?: ReactNode;
}

export const ProductDetailScreenSectionTitle = ({ title, appendRight }: Props) => (
  <UnloadableView style={styles.row}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {appendRight}
  </UnloadableView>
);

/**
 * With `flex: 1`, the title takes the remaining width, which keeps `appendRight` at the right
 * edge. The line height is 1.4 times the font size: 16 × 1.4 = 22.4.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  title: {
    flex: 1,
    fontSize: 16,
    lineHeight: 22.4,
    fontWeight: '700',
    letterSpacing: -0.2,
    includeFontPadding: false,
    color: ColorPalette.black,
  },
});
