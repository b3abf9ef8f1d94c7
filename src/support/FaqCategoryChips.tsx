import { StyleSheet, View } from 'react-native';
import { ChoiceButton } from '../ui/ChoiceButton';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/Heading';

interface Props {
  names: readonly string[];
  chosen: string;
  onChoose: (name: string) => void;
}

/** The kinds of questions, and the chosen one as a title over its answers. */
export const FaqCategoryChips = ({ names, chosen, onChoose }: Props) => (
  <View>
    <View accessibilityRole="radiogroup" style={styles.chips}>
      {names.map((name) => (
        <ChoiceButton
          chosenColor={ColorPalette.white}
          chosenStyle={styles.chosen}
          fontSize={13}
          hitSlop={4}
          isChosen={name === chosen}
          key={name}
          onPress={() => onChoose(name)}
          role="radio"
          style={styles.chip}
          text={name}
        />
      ))}
    </View>
    <Heading style={styles.heading} text={chosen} />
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
