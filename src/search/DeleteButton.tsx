/*
 * Draws a query as a chip in one of two forms. The plain chip is a single touchable; the deletable
 * one is a frame around two touchables, side by side, so that pressing the delete mark doesn't
 * also press the word.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom, type TextAtomProps } from '../ui/text/TextAtom';

interface Props extends Pick<TextAtomProps, 'fontSize' | 'fontWeight'> {
  /**
   * Anything but a string renders nothing. An empty string still gives a chip.
   */
  text: unknown;
  onPress?: () => void;
  deleteButton?: boolean;
  onDelete?: () => void;
  height?: number;
  width?: number;
  /**
   * Colours the plain chip's text. The deletable chip doesn't use it.
   */
  fontColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A search query as a chip, with or without a delete button. */
export function DeleteButton({
  text,
  onPress,
  deleteButton = false,
  onDelete,
  height = 32,
  width,
  fontSize = 14,
  fontColor = ColorPalette.ink,
  fontWeight = 'normal',
  style,
}: Props) {
  if (typeof text !== 'string') return null;
  const textProps = { fontSize, fontWeight, numberOfLines: 1, text };
  // Extends the touch area to a height of 44: a chip of 32 gets 6 above and 6 below.
  const hitSlop = { top: (44 - height) / 2, bottom: (44 - height) / 2 };
  // Here the caller's style comes last and can override colours and even the height.
  if (!deleteButton) {
    return (
      <Touchable
        hitSlop={hitSlop}
        onPress={onPress}
        style={[styles.chip, styles.plain, { height, width }, style]}
      >
        <TextAtom {...textProps} color={fontColor} />
      </Touchable>
    );
  }
  // Here style comes before the deletable style and the size, so the white background, the grey
  // border and the lack of padding win over the caller's. That order keeps the padding of the
  // inner touchables from being added to a second one.
  return (
    <View style={[styles.chip, style, styles.deletable, { height, width }]}>
      <Touchable hitSlop={hitSlop} onPress={onPress} style={styles.word}>
        <BlackText {...textProps} />
      </Touchable>
      <Touchable
        accessibilityLabel={`${text} 삭제`}
        hitSlop={hitSlop}
        onPress={onDelete}
        style={styles.mark}
      >
        <ImageManager size={14} source="Delete" />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    // Without this limit, a long text could push the delete button off the screen.
    maxWidth: 240,
    borderRadius: 4,
    borderWidth: 0.5,
  },
  plain: { backgroundColor: ColorPalette.gray50, borderColor: ColorPalette.gray50 },
  // Without padding, because the two buttons inside have their own padding.
  deletable: {
    paddingHorizontal: 0,
    backgroundColor: ColorPalette.white,
    borderWidth: 0.5,
    borderColor: ColorPalette.gray50,
  },
  word: { flexShrink: 1, height: '100%', justifyContent: 'center', paddingLeft: 12 },
  mark: { height: '100%', justifyContent: 'center', paddingLeft: 5, paddingRight: 12 },
});
