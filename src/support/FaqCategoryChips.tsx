import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/Heading';
import { TextAtom } from '../ui/TextAtom';
import { Touchable } from '../ui/Touchable';

interface Props {
  names: readonly string[];
  chosen: string;
  onChoose: (name: string) => void;
}

/** The kinds of questions, and the chosen one as a title over its answers. */
export const FaqCategoryChips = ({ names, chosen, onChoose }: Props) => (
  <View>
    <View accessibilityRole="radiogroup" style={styles.chips}>
      {names.map((name) => {
        const isChosen = name === chosen;
        return (
          <Touchable
            accessibilityRole="radio"
            aria-checked={isChosen}
            hitSlop={4}
            key={name}
            onPress={() => onChoose(name)}
            style={[styles.chip, isChosen && styles.chosen]}
          >
            <TextAtom
              color={isChosen ? ColorPalette.white : ColorPalette.gray60}
              fontSize={13}
              fontWeight={isChosen ? 'bold' : 'normal'}
              text={name}
            />
          </Touchable>
        );
      })}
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
