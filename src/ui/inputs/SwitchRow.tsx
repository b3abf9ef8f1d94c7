import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { BlackText } from '../text/BlackText';

interface Props {
  text: string;
  isOn: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export const SwitchRow = ({ text, isOn, onPress, style }: Props) => (
  <Touchable
    accessibilityLabel={text}
    accessibilityRole="checkbox"
    aria-checked={isOn}
    onPress={onPress}
    style={[styles.row, style]}
  >
    <BlackText fontSize={15} lineHeight={20} style={styles.text} text={text} />
    <View style={[styles.track, isOn && styles.trackOn]}>
      <View style={styles.knob} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 16,
  },
  text: { flex: 1 },
  track: {
    width: 48,
    height: 28,
    padding: 3,
    borderRadius: 14,
    alignItems: 'flex-start',
    backgroundColor: ColorPalette.gray40,
  },
  trackOn: { alignItems: 'flex-end', backgroundColor: ColorPalette.red },
  knob: { width: 22, height: 22, borderRadius: 11, backgroundColor: ColorPalette.white },
});
