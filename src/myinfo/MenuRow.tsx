/*
 * Draws one pressable menu line with its text on the left and an arrow on the right; the caller
 * decides what a press does.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';

export const MenuRow = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.row}>
    <BlackText fontSize={16} text={text} />
    <ImageManager size={16} source="Next" />
  </Touchable>
);

/**
 * The row has a minimum height instead of a fixed one, so it can grow with larger text.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
});
