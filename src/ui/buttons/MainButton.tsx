/*
 * Renders a bold text button in a primary red or a secondary gray version. The styles are layered,
 * so `disabled` combines with both versions.
 */
import { StyleSheet } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { TextAtom } from '../text/TextAtom';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  onPress: () => void;
  disabled?: boolean;
  isSecondary?: boolean;
}

/** A wide button without margins. `FullWidthButton` has margins. */
export const MainButton = ({ text, onPress, disabled = false, isSecondary = false }: Props) => (
  <Touchable
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, isSecondary && styles.secondary, disabled && styles.disabled]}
  >
    <TextAtom
      color={isSecondary ? ColorPalette.text : ColorPalette.white}
      fontSize={16}
      fontWeight="bold"
      text={text}
    />
  </Touchable>
);

/**
 * `disabled` changes only the opacity and so keeps the colour below it. `stretch` fills the width
 * of a column even if the parent centers its children.
 */
const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
  secondary: { backgroundColor: ColorPalette.gray20 },
  disabled: { opacity: 0.6 },
});
