/*
 * Puts a bold, centered heading into `PartingFigures`, which gets the picture size. The line
 * height is 1.4 times the font size, so the default of 16 gives 22.4 and larger titles keep their
 * proportions.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { PartingFigures } from '../../ui/PartingFigures';
import { Text } from '../../ui/Text';

interface Props {
  children: ReactNode;
  fontSize?: number;
  pictureSize?: number;
}

/** Congratulates on a purchase. */
export const PartingTitle = ({ children, fontSize = 16, pictureSize = 40 }: Props) => (
  <PartingFigures distance={20} durationMs={3000} size={pictureSize} style={styles.row}>
    <Text
      accessibilityRole="header"
      style={[styles.title, { fontSize, lineHeight: fontSize * 1.4 }]}
    >
      {children}
    </Text>
  </PartingFigures>
);

const styles = StyleSheet.create({
  row: { gap: 12 },
  title: { color: ColorPalette.text, fontWeight: 'bold', textAlign: 'center' },
});
