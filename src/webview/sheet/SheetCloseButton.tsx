/*
 * Draws a round icon button that calls `onPress` to close a sheet.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';

/**
 * The icon has no text, so the label names the button for screen readers. `hitSlop` extends the
 * 40-point circle to a 48-point touch area, within its margin.
 */
export const SheetCloseButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityLabel="닫기" hitSlop={4} onPress={onPress} style={styles.circle}>
    <ImageManager size={20} source="Delete" />
  </Touchable>
);

const styles = StyleSheet.create({
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    margin: 8,
    borderRadius: 20,
    backgroundColor: ColorPalette.gray10,
  },
});
