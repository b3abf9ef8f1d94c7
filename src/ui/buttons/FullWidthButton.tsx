/*
 * Renders a row with an optional image and a text, either filled with red or white with a thin
 * border. `red`, `source` and `disabled` together decide the colours, and the press itself is left
 * to `Touchable`.
 */
import { StyleSheet } from 'react-native';
import { getAccessibilityProps } from '../../platform/getAccessibilityProps';
import { ColorPalette } from '../ColorPalette';
import { ImageManager, type PictureName } from '../pictures/ImageManager';
import { TextAtom } from '../text/TextAtom';
import { Touchable } from './Touchable';

interface Props {
  text: string;
  onPress: () => void;
  disabled?: boolean;
  height?: number;
  fontSize?: number;
  red?: boolean;
  /** An image before the text. A button with an image is never red. */
  source?: PictureName;
  bold?: boolean;
  /** Screen readers read this label together with `text`. */
  accessibilityLabel?: string;
}

/** A wide button with margins at the sides. In a card or sheet, use `MainButton`. */
export function FullWidthButton({
  text,
  onPress,
  disabled = false,
  height = 48,
  fontSize = 16,
  red = false,
  source,
  bold = false,
  accessibilityLabel,
}: Props) {
  // The background and the text colour both depend on this value, so white text can't end up on
  // the white background.
  const isFilled = red && !source;
  // The touch area grows only upwards and downwards: a height of 40 adds 2 at the top and 2 at the
  // bottom, and the default of 48 adds nothing. `styles.disabled` has to follow `styles.filled` to
  // replace its red.
  return (
    <Touchable
      {...(accessibilityLabel && getAccessibilityProps(accessibilityLabel, text))}
      activeOpacity={0.8}
      disabled={disabled}
      hitSlop={{ top: Math.max(0, (44 - height) / 2), bottom: Math.max(0, (44 - height) / 2) }}
      onPress={onPress}
      style={[
        styles.button,
        { minHeight: height },
        isFilled ? styles.filled : styles.outlined,
        isFilled && disabled && styles.disabled,
      ]}
    >
      {source && <ImageManager size={16} source={source} />}
      <TextAtom
        color={isFilled ? ColorPalette.white : ColorPalette.text}
        fontSize={fontSize}
        fontWeight={bold ? 'bold' : 'normal'}
        text={text}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    borderRadius: 4,
  },
  outlined: {
    borderWidth: 0.5,
    borderColor: ColorPalette.border,
    backgroundColor: ColorPalette.white,
  },
  filled: { backgroundColor: ColorPalette.red },
  disabled: { backgroundColor: ColorPalette.border },
});
