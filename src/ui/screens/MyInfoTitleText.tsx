/*
 * Renders a title row with an optional text and arrow on the right, or a small line that sits
 * below such a row. Both forms are touchable.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';
import { GrayText } from '../text/GrayText';
import { Heading } from '../text/Heading';
import { RedText } from '../text/RedText';

interface Props {
  text?: string;
  more?: boolean;
  moreText?: string;
  onPress?: () => void;
  /** Renders `text` as a small line below a title. */
  subText?: boolean;
  red?: boolean;
  fontSize?: number;
  /**
   * Comes before `styles.title`, so it can add a margin, for example, but not replace the padding
   * or background. Ignored with `subText`.
   */
  style?: StyleProp<ViewStyle>;
}

export function MyInfoTitleText({
  text,
  more = false,
  moreText = '',
  onPress,
  subText = false,
  red = false,
  fontSize = 16,
  style,
}: Props) {
  // Only `more` gives visible feedback on a press. `onPress` is passed on either way.
  const activeOpacity = more ? 0.8 : 1;
  if (subText) {
    return (
      <Touchable activeOpacity={activeOpacity} onPress={onPress} style={styles.subText}>
        {red ? <RedText text={text} /> : <GrayText dark text={text} />}
      </Touchable>
    );
  }
  return (
    <Touchable activeOpacity={activeOpacity} onPress={onPress} style={[style, styles.title]}>
      <Heading fontSize={fontSize} style={styles.text} text={text} />
      <View style={styles.gap} />
      {more && (
        <>
          <GrayText dark text={moreText} />
          <ImageManager size={14} source="Next" style={styles.arrow} />
        </>
      )}
    </Touchable>
  );
}

/**
 * The negative margin pulls the small line into the bottom padding of the title row above it: 16 -
 * 8 leaves 8 between them.
 */
const styles = StyleSheet.create({
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 16,
    backgroundColor: ColorPalette.white,
  },
  subText: {
    marginTop: -8,
    paddingHorizontal: 16,
    paddingBottom: 16,
    backgroundColor: ColorPalette.white,
  },
  text: { flexShrink: 1 },
  gap: { flex: 1 },
  arrow: { marginLeft: 4 },
});
