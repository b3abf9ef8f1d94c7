/*
 * Draws the bordered red or filled red button used after a purchase, with a spinner while it is
 * busy.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  text: string;
  onPress: () => void;
  isPrimary?: boolean;
  fontSize?: number;
  isBusy?: boolean;
}

/**
 * While busy, the button is disabled, so a second press can't start the same action again. The
 * label stays visible beside the spinner.
 */
export const EndOrderButton = ({ text, onPress, isPrimary = false, fontSize, isBusy }: Props) => (
  <Touchable disabled={isBusy} onPress={onPress} style={[styles.button, isPrimary && styles.main]}>
    <TextAtom
      color={isPrimary ? ColorPalette.white : ColorPalette.red}
      fontSize={fontSize}
      fontWeight="bold"
      text={text}
    />
    {isBusy && <ActivityIndicator color={isPrimary ? ColorPalette.white : ColorPalette.red} />}
  </Touchable>
);

/**
 * In a row with a secondary button, the primary one has twice the flex share. Alone in its row, it
 * fills the whole width.
 */
const styles = StyleSheet.create({
  button: {
    flex: 1,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderWidth: 1,
    borderColor: ColorPalette.red,
    borderRadius: 8,
  },
  main: { flex: 2, backgroundColor: ColorPalette.red },
});
