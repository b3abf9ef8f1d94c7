import { StyleSheet } from 'react-native';
import { ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { ColorPalette } from '../../ui/ColorPalette';

interface Props {
  categoryName: string;
  isSelected: boolean;
  onPress: () => void;
}

export const MissionCategoryTab = ({ categoryName, isSelected, onPress }: Props) => (
  <ChoiceButton
    selectedColor="#C9302A"
    selectedStyle={styles.selected}
    color={ColorPalette.text}
    fontSize={15}
    hitSlop={{ top: 4, bottom: 4 }}
    isSelected={isSelected}
    onPress={onPress}
    role="tab"
    style={styles.box}
    text={categoryName}
  />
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
