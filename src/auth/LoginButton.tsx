/*
 * Draws one sign-in button as a row of an icon, a centered label and an empty counterweight. The
 * caller supplies the picture, the text, the colors and the action.
 */
import { type ColorValue, StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import type { TextAtomProps } from '../ui/text/TextAtom';

/**
 * Everything is optional. Without colors, both the background and the border are white.
 */
interface Props {
  onPress?: () => void;
  text?: string;
  source?: PictureName;
  backgroundColor?: ColorValue;
  borderColor?: ColorValue;
  fontWeight?: TextAtomProps['fontWeight'];
  /** Size of the icon. */
  size?: number;
}

export const LoginButton = ({
  onPress,
  text,
  source,
  backgroundColor = ColorPalette.white,
  borderColor = ColorPalette.white,
  fontWeight = 'normal',
  size = 24,
}: Props) => (
  <Touchable
    activeOpacity={0.5}
    onPress={onPress}
    style={[styles.button, { backgroundColor, borderColor }]}
  >
    <View style={styles.icon}>
      <ImageManager size={size} source={source} />
    </View>
    <BlackText fontSize={16} fontWeight={fontWeight} style={styles.text} text={text} />
    <View style={styles.balance} />
  </Touchable>
);

/**
 * The left side takes 12 of padding plus 24 for the icon, which makes 36, the same as `balance` on
 * the right. The huge `flexShrink` lets `balance` give up its width first when a label is long,
 * and the label itself shrinks only after that. If the padding or the icon width changes,
 * `balance` must change too.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginHorizontal: 16,
    paddingLeft: 12,
    borderWidth: 0.5,
    borderRadius: 8,
  },
  icon: { width: 24, alignItems: 'center' },
  text: { flexGrow: 1, flexShrink: 1, textAlign: 'center' },
  // Empty space that balances the icon, so that the text is centered.
  balance: { width: 36, flexShrink: 1e6 },
});
