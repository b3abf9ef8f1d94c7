import { StyleSheet } from 'react-native';
import { ColorPalette } from './ColorPalette';
import { TextAtom } from './TextAtom';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  onPress: () => void;
  /** Gray, where it only closes what was explained. */
  isSecondary?: boolean;
}

/** What a sheet or a card leads to, as wide as it. */
export const MainButton = ({ text, onPress, isSecondary = false }: Props) => (
  <Touchable onPress={onPress} style={[styles.button, isSecondary && styles.quiet]}>
    <TextAtom
      color={isSecondary ? ColorPalette.text : ColorPalette.white}
      fontSize={16}
      fontWeight="bold"
      text={text}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
  quiet: { backgroundColor: ColorPalette.gray20 },
});
