/*
 * Draws a bordered button with centered text and an optional picture before it. The `variant`
 * selects the look: the base style provides the layout and a neutral border, and the variant
 * changes only colors and the weight of the text.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager, type PictureName } from '../../ui/pictures/ImageManager';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  text: string;
  onPress: () => void;
  picture?: PictureName;
  variant?: 'plain' | 'outlined' | 'filled';
}

/**
 * 'plain' has no style of its own, so it is skipped. Later styles win in React Native, so 'filled'
 * turns the neutral border red.
 */
export const WideButton = ({ text, onPress, picture, variant = 'plain' }: Props) => (
  <Touchable onPress={onPress} style={[styles.wide, variant !== 'plain' && styles[variant]]}>
    {picture && <ImageManager size={20} source={picture} />}
    <TextAtom
      color={
        { plain: ColorPalette.text, outlined: ColorPalette.red, filled: ColorPalette.white }[
          variant
        ]
      }
      fontWeight={variant === 'plain' ? 'normal' : 'bold'}
      text={text}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  wide: {
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 6,
  },
  outlined: { borderColor: ColorPalette.red },
  filled: { borderColor: ColorPalette.red, backgroundColor: ColorPalette.red },
});
