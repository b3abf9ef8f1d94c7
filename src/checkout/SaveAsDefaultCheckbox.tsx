/*
 * Renders a controlled checkbox row: it holds no state, so the tick changes only when the parent
 * passes a new `isOn`.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { SquareCheckbox } from '../ui/inputs/SquareCheckbox';
import { BlackText } from '../ui/text/BlackText';

interface Props {
  text: string;
  isOn: boolean;
  /**
   * Receives the wanted value rather than an event: while `isOn` is true, a press passes false.
   */
  onChange: (isOn: boolean) => void;
}

export const SaveAsDefaultCheckbox = ({ text, isOn, onChange }: Props) => (
  <Touchable
    accessibilityRole="checkbox"
    aria-checked={isOn}
    onPress={() => onChange(!isOn)}
    style={styles.row}
  >
    <SquareCheckbox checked={isOn} />
    <BlackText color={ColorPalette.gray60} fontSize={13} text={text} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 8,
    paddingHorizontal: 16,
  },
});
