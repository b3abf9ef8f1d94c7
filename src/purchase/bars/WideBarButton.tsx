/*
 * Draws the wide button of the purchase bars, red with white bold text unless the caller passes
 * other colours. It holds no state.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Spinner } from '../../ui/screens/Spinner';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  text: string;
  /** Without a handler, the button only shows why the product can't be bought. */
  onPress?: () => void;
  backgroundColor?: string;
  color?: string;
  fontSize?: number;
  borderRadius?: number;
  /**
   * Replaces the text with a spinner in the same `color`. It doesn't detach `onPress`, so a caller
   * that wants no taps while loading has to leave out the handler.
   */
  isLoading?: boolean;
}

export const WideBarButton = ({
  text,
  onPress,
  backgroundColor = ColorPalette.red,
  color = ColorPalette.white,
  fontSize = 16,
  borderRadius = 4,
  isLoading = false,
}: Props) => (
  <Touchable onPress={onPress} style={[styles.button, { backgroundColor, borderRadius }]}>
    {isLoading ? (
      <Spinner color={color} />
    ) : (
      <TextAtom color={color} fontSize={fontSize} fontWeight="bold" text={text} />
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
