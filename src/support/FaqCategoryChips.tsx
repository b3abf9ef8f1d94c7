/*
 * Renders category names as a wrapping group of radio chips, with the selected name repeated below
 * as a heading. The parent holds the selection and gets the tapped name back.
 */
import { StyleSheet, View } from 'react-native';
import { ChoiceButton } from '../ui/buttons/ChoiceButton';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/text/Heading';

interface Props {
  /**
   * Names must be unique, because they serve as React keys and as the identity of a chip: two
   * equal names would both look selected.
   */
  names: readonly string[];
  /**
   * A value that isn't among `names` selects no chip but still appears as the heading.
   */
  selected: string;
  onSelect: (name: string) => void;
}

export const FaqCategoryChips = ({ names, selected, onSelect }: Props) => (
  <View>
    <View accessibilityRole="radiogroup" style={styles.chips}>
      {names.map((name) => (
        <ChoiceButton
          selectedColor={ColorPalette.white}
          selectedStyle={styles.chosen}
          fontSize={13}
          hitSlop={4}
          isSelected={name === selected}
          key={name}
          onPress={() => onSelect(name)}
          role="radio"
          style={styles.chip}
          text={name}
        />
      ))}
    </View>
    <Heading style={styles.heading} text={selected} />
  </View>
);

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: ColorPalette.gray10,
  },
  chosen: { backgroundColor: ColorPalette.gray80 },
  heading: { marginTop: 24, marginBottom: 4 },
});
