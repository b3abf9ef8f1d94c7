/*
 * Lays out one selectable card of a radio list: an optional node on top, then a row with a
 * picture, two stacked texts and a radio ring. It keeps no state. The caller owns the selection
 * and passes it in, and that one flag drives the state announced to screen readers as well as the
 * look of the ring.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { RadioRing } from '../ui/inputs/RadioRing';

interface Props {
  onPress?: () => void;
  appendTop?: ReactNode;
  imageNode: ReactNode;
  titleNode: ReactNode;
  priceNode: ReactNode;
  isSelected: boolean;
}

export const AddQuestionSelectCardLayout = ({
  onPress,
  appendTop,
  imageNode,
  titleNode,
  priceNode,
  isSelected,
}: Props) => (
  <Touchable
    accessibilityRole="radio"
    activeOpacity={1}
    aria-checked={isSelected}
    onPress={onPress}
    style={styles.card}
  >
    {appendTop}
    <View style={styles.row}>
      <View style={styles.image}>{imageNode}</View>
      <View style={styles.words}>
        {titleNode}
        {priceNode}
      </View>
      <RadioRing
        color={isSelected ? ColorPalette.red : ColorPalette.gray30}
        isSelected={isSelected}
      />
    </View>
  </Touchable>
);

/**
 * `words` takes the width that the picture and the ring leave over, so a long title wraps instead
 * of pushing the ring out.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    marginHorizontal: 16,
    padding: 14,
    borderWidth: 1,
    borderColor: ColorPalette.gray20,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  image: { width: 76, height: 76, borderRadius: 8, overflow: 'hidden' },
  words: { flex: 1, gap: 6 },
});
