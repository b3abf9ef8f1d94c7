import { StyleSheet } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';
import { TextAtom } from '../text/TextAtom';

/** Shows the selected option. `onPress` should open a `DropdownBottomSheet`. */
export const DropdownButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable hitSlop={4} onPress={onPress} style={styles.box}>
    <TextAtom color={ColorPalette.gray60} text={text} />
    <ImageManager size={16} source="ArrowDown" />
  </Touchable>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    minWidth: 116,
    minHeight: 36,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 6,
    backgroundColor: ColorPalette.white,
  },
});
