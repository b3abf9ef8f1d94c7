import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';

interface Props {
  checked?: boolean;
  size?: number;
  eventModal?: boolean;
}

/** For one of several options. For something that is on or off, use `SquareCheckbox`. */
export function RoundCheckbox({ checked = false, size = 16, eventModal = false }: Props) {
  const circle = { width: size, height: size, borderRadius: 20 };
  if (!checked) return <View style={[circle, eventModal ? styles.eventUnchecked : styles.open]} />;
  return (
    <View style={[circle, styles.checked, eventModal && styles.eventChecked]}>
      <ImageManager size={size - 4} source={eventModal ? 'CheckWhite' : 'CheckSmall'} />
    </View>
  );
}

const styles = StyleSheet.create({
  checked: { alignItems: 'center', justifyContent: 'center', backgroundColor: ColorPalette.red },
  eventChecked: { backgroundColor: '#FF7A00' },
  open: { borderWidth: 0.5, borderColor: ColorPalette.border },
  eventUnchecked: { backgroundColor: '#aaa' },
});
