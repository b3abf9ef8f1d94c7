/*
 * Draws a bordered button that acts as one choice in a radio group. The parent owns the selection:
 * it passes the selected text down, and a press only calls back, so nothing changes here until new
 * props arrive.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { TextAtom } from '../ui/text/TextAtom';

interface Props {
  text: string;
  onPress: () => void;
  /** Text of the selected button in the group. */
  activated?: string;
  buttonCount: number;
  activateColor: string;
  isNarrow?: boolean;
}

/** One radio button of a row. */
export function ActivationButton({
  text,
  onPress,
  activated,
  buttonCount,
  activateColor,
  isNarrow = false,
}: Props) {
  // The row's outer space is taken off before dividing. At a window width of 400 with two buttons,
  // each is 180 wide, or 172 if narrow.
  const { width } = useZumivoWindowDimensions();
  // Selection compares texts, so the texts in a group must differ.
  const isActive = activated === text;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isActive}
      activeOpacity={1}
      hitSlop={4}
      onPress={onPress}
      style={[
        styles.button,
        { width: (width - (isNarrow ? 56 : 40)) / buttonCount },
        isActive && { borderWidth: 0.8, borderColor: activateColor },
      ]}
    >
      <TextAtom color={isActive ? activateColor : '#616161'} text={text} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 0.2,
    borderRadius: 4,
    borderColor: '#616161',
  },
});
