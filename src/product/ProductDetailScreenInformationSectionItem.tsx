import { StyleSheet } from 'react-native';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { Touchable } from '../ui/Touchable';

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
