/*
 * Draws one white row with a bold label and an arrow, and calls `onPress` when the user presses
 * it. The label's `flex: 1` takes up the free width and so pushes the arrow to the right edge.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';

export const ProductDetailScreenInformationSectionItem = ({
  text,
  onPress,
}: {
  text: string;
  onPress: () => void;
}) => (
  <Touchable activeOpacity={1} onPress={onPress} style={styles.row}>
    <BlackText fontSize={16} fontWeight="bold" style={styles.text} text={text} />
    <ImageManager size={18} source="Next" />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    padding: 16,
    backgroundColor: ColorPalette.white,
  },
  text: { flex: 1 },
});
