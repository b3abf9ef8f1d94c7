import { StyleSheet } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/TextAtom';
import { Touchable } from '../../ui/Touchable';

interface Props {
  categoryName: string;
  isSelected: boolean;
  onPress: () => void;
}

/** A category among which the check-in's missions are done. */
export const MissionTab = ({ categoryName, isSelected, onPress }: Props) => (
  <Touchable
    accessibilityRole="tab"
    aria-selected={isSelected}
    hitSlop={{ top: 4, bottom: 4 }}
    onPress={onPress}
    style={[styles.box, isSelected && styles.selected]}
  >
    <TextAtom
      color={isSelected ? '#C9302A' : ColorPalette.text}
      fontSize={15}
      fontWeight={isSelected ? 'bold' : 'normal'}
      text={categoryName}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    minHeight: 36,
    marginHorizontal: 4,
    marginVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.panel,
  },
  selected: { backgroundColor: ColorPalette.blush },
});
