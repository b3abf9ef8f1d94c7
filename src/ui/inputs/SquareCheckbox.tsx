import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';

/** For something that is on or off. For one of several options, use `RoundCheckbox`. */
export function SquareCheckbox({ checked = false }: { checked?: boolean }) {
  return (
    <View style={[styles.square, checked ? styles.checked : styles.open]}>
      {checked && <ImageManager size={16} source="CheckSmall" />}
    </View>
  );
}

const styles = StyleSheet.create({
  square: {
    width: 20,
    height: 20,
    borderRadius: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: { backgroundColor: ColorPalette.red },
  open: { borderWidth: 1, borderColor: ColorPalette.border },
});
