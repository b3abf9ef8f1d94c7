/*
 * Shows a centered, bold heading between animated party poppers.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { PartyPoppers } from '../../ui/pictures/PartyPoppers';
import { Text } from '../../ui/text/Text';

interface Props {
  children: ReactNode;
  fontSize?: number;
  pictureSize?: number;
}

/**
 * The line height follows the font size: 16 gives 16 * 1.4 = 22.4. The pictures don't follow it,
 * so a caller with larger text has to set `pictureSize` as well.
 */
export const CelebrationTitle = ({ children, fontSize = 16, pictureSize = 40 }: Props) => (
  <PartyPoppers distance={20} durationMs={3000} size={pictureSize} style={styles.row}>
    <Text
      accessibilityRole="header"
      style={[styles.title, { fontSize, lineHeight: fontSize * 1.4 }]}
    >
      {children}
    </Text>
  </PartyPoppers>
);

const styles = StyleSheet.create({
  row: { gap: 12 },
  title: { color: ColorPalette.text, fontWeight: 'bold', textAlign: 'center' },
});
