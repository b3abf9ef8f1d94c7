/*
 * Renders the title row of a section, or a small line of text below such a title. The row runs
 * from the title and a count on the left to optional elements on the right: a "more" text with an
 * arrow, a team deal text and a note that has its own press handler. Both forms are touchable as a
 * whole and pass on `onPress` and `onLayout`.
 */
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { ImageManager } from '../pictures/ImageManager';
import { BlackText } from '../text/BlackText';
import { GrayText } from '../text/GrayText';
import { Heading } from '../text/Heading';
import { RedText } from '../text/RedText';
import { Text } from '../text/Text';

interface Props {
  text?: string;
  reviewNumText?: string;
  more?: boolean;
  moreText?: string;
  /**
   * Shown even without `more`, unlike `moreText`.
   */
  moreTextTeamDeal?: string;
  onPress?: () => void;
  /**
   * Applies to the title and the count, but not to the texts on the right.
   */
  fontSize?: number;
  paddingTop?: number;
  paddingBottom?: number;
  /** Renders `text` as a small line below a title. */
  subText?: boolean;
  /**
   * Only has an effect together with `subText`.
   */
  red?: boolean;
  flexEndText?: string;
  /**
   * Applied after `noteText`, so it can override the size and color of the note.
   */
  flexEndStyle?: StyleProp<TextStyle>;
  /**
   * `information` adds an icon after `flexEndText`. Without that text, there is no icon either.
   */
  flexEndConfig?: { information?: boolean };
  onPressFlexEndComponent?: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export function ItemScreenTitleText({
  text,
  reviewNumText = '',
  more = false,
  moreText = '',
  moreTextTeamDeal = '',
  onPress,
  fontSize = 16,
  paddingTop = 16,
  paddingBottom = 16,
  subText = false,
  red = false,
  flexEndText = '',
  flexEndStyle,
  flexEndConfig,
  onPressFlexEndComponent,
  onLayout,
}: Props) {
  // Returns early, so the paddings, `fontSize` and everything on the right are ignored for a small
  // line.
  if (subText) {
    return (
      <Touchable activeOpacity={1} onLayout={onLayout} onPress={onPress} style={styles.subText}>
        {red ? <RedText text={text} /> : <GrayText dark text={text} />}
      </Touchable>
    );
  }
  // With `flexEndText`, the row contains a second touchable, and the row itself no longer has the
  // button role. An empty string leaves out the count or note, but a count of `'0'` is shown.
  return (
    <Touchable
      accessibilityRole={flexEndText ? 'none' : 'button'}
      activeOpacity={1}
      onLayout={onLayout}
      onPress={onPress}
      style={[styles.title, { paddingTop, paddingBottom }]}
    >
      <Heading fontSize={fontSize} style={styles.text} text={text} />
      {reviewNumText !== '' && (
        <BlackText
          fontSize={fontSize}
          fontWeight="bold"
          style={styles.count}
          text={reviewNumText}
        />
      )}
      <View style={styles.gap} />
      {more && (
        <>
          <GrayText dark fontSize={16} text={moreText} />
          <ImageManager size={18} source="Next" style={styles.arrow} />
        </>
      )}
      {moreTextTeamDeal !== '' && <GrayText dark text={moreTextTeamDeal} />}
      {flexEndText !== '' && (
        <Touchable activeOpacity={0.9} onPress={onPressFlexEndComponent} style={styles.note}>
          <Text style={[styles.noteText, flexEndStyle]}>{flexEndText}</Text>
          {flexEndConfig?.information && (
            <ImageManager size={13} source="Information" style={styles.information} />
          )}
        </Touchable>
      )}
    </Touchable>
  );
}

/**
 * `gap` takes the free width and so pushes what follows it to the right edge. `text` may shrink,
 * so that a long title leaves room for the other elements.
 */
const styles = StyleSheet.create({
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    backgroundColor: ColorPalette.white,
  },
  subText: { paddingHorizontal: 16, paddingBottom: 4, backgroundColor: ColorPalette.white },
  count: { marginLeft: 4 },
  text: { flexShrink: 1 },
  gap: { flex: 1 },
  arrow: { marginLeft: 4 },
  note: { flexDirection: 'row', alignItems: 'center', marginLeft: 4 },
  noteText: { fontSize: 12, color: ColorPalette.line },
  information: { marginLeft: 2 },
});
