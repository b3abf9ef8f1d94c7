import { StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';
import { BlackText } from '../text/BlackText';
import { RedText } from '../text/RedText';

interface Props {
  checked?: boolean;
  text?: string;
  onPress?: () => void;
  height?: number;
}

/** A button for one of several options. */
export function CheckBoxFullButton({ checked = false, text, onPress, height = 40 }: Props) {
  return (
    <View style={styles.container}>
      <Touchable
        accessibilityRole="radio"
        aria-checked={checked}
        activeOpacity={0.8}
        onPress={onPress}
        style={[styles.frame, checked && styles.checked, { minHeight: height }]}
      >
        {checked && <ImageManager size={16} source="CheckSmall" style={styles.mark} />}
        {checked ? (
          <RedText style={styles.text} text={text} />
        ) : (
          <BlackText style={styles.text} text={text} />
        )}
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { marginHorizontal: 16 },
  frame: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 36,
    paddingVertical: 4,
    borderWidth: 0.5,
    borderRadius: 4,
    borderColor: ColorPalette.border,
    backgroundColor: ColorPalette.white,
  },
  checked: { borderWidth: 1, borderColor: ColorPalette.red },
  mark: { position: 'absolute', left: 12 },
  text: { flexShrink: 1, textAlign: 'center' },
});
